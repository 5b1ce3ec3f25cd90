namespace Korvanta.Economy.Rewards;

public partial class LoginGiftingConfig
{
    public LoginGiftingData? GetLoginGiftingDataByID(string? ID) => LoginGiftingObjects.Find(gift => gift.ID == ID);
}
