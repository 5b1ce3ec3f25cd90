namespace Korvanta.Economy.Store;

public sealed partial class DialogUpsell
{
    public void OnClickBuyNow()
    {
        _BuyButton.SafeSetInteractable(false);
        Buy();
    }
}
