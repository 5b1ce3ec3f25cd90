namespace Korvanta.Economy.Store;

public sealed partial class DialogStoreDetails
{
    public void SpecialtyPackSelected(SpecialtyPack pack)
    {
        if (specialtyPack == null) return;
        onSpecialtyPack?.Invoke(specialtyPack);
        App.GameSoundManager.PlayUIPurchase();
    }
}
