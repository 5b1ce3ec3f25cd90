namespace Korvanta.Economy.Store;

public partial class DoubleOffers
{
    public DoubleOffer? GetCurrentActiveOffer() => Array.Find(Offers, isStillActive);

    public bool isStillActive(DoubleOffer offer) =>
        offer.Active && offer.EventStartDate < TimeManager.Now() && TimeManager.Now() < offer.EventEndDate;

    public string GetCTAText(DoubleOffer offer) => Tevlin.Localization.GetString(offer.OfferType switch
    {
        "OFFER" => "2x Offers",
        "AD" => "2x Ads",
        "GOLD" => "2x FREE",
        _ => "Free Gold",
    });
}
