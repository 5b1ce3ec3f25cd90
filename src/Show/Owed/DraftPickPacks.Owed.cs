namespace Korvanta.Economy.Rewards;

public partial class DraftPickPacks
{
    public DraftPickPack? FindByDraftPickID(string? id) => Array.Find(Items, pack => (string?)pack.DraftPickID == id);
}
