namespace Korvanta.Economy.Store;

public sealed partial class StoreListItem
{
    public void SetSuperstarPack(SpecialtyPack specialtyPack, bool enableClickOnCard, Action<SpecialtyPack>? buy, Action<StoreListItem>? expired,
        Action<SpecialtyPack>? info, bool showHeaders) =>
        SetSuperstarPackWithTopPrize(specialtyPack, enableClickOnCard, buy, expired, info, "", "", "", "", "", 0, showHeaders);

    /// <summary>Tells those who point at cards that this one has found its place.</summary>
    public Steps UpdateScrollHelp()
    {
        yield return Wait.FrameEnd;
        UpdateScrollHelpEvent?.Invoke();
    }
}
