namespace Korvanta.Economy.Rewards;

public partial class LoginGiftingConfig
{
    public LoginGiftingData? GetLoginGiftingDataByID(string? id) => LoginGiftingObjects.Find(gift => gift.ID == id);
}
