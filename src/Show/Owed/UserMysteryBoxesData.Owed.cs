namespace Korvanta.Economy.Rewards;

public partial class UserMysteryBoxesData
{
    /// <summary>The user's entry for a box, made on first demand.</summary>
    public UserMysteryBoxData GetUserMysteryBoxDataByID(string id)
    {
        var entry = UserMysteryBoxData.Find(box => box.ID == id);
        if (entry == null) UserMysteryBoxData.Add(entry = new() { ID = id });
        return entry;
    }
}
