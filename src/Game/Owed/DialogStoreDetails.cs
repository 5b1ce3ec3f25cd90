namespace Korvanta.Economy.Store;

public sealed partial class DialogStoreDetails
{
    public void SpecialtyPackSelected(SpecialtyPack pack)
    {
        if (_SpecialtyPack == null) return;
        _SpecialtyPack_Callback?.Invoke(_SpecialtyPack);
        App.GameSoundManager.PlayUIPurchase();
    }
}
