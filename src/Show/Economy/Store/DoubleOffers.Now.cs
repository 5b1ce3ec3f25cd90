namespace Korvanta.Economy.Store;

public partial class DoubleOffers
{
    public DoubleOffer? GetCurrentActiveOffer() => Array.Find(Offers, isStillActive);

    public bool isStillActive(DoubleOffer offer) => offer.Active && TimeManager.Now() is var now && now > offer.EventStartDate && now < offer.EventEndDate;

    public string GetCTAText(DoubleOffer offer) => Tevlin.Localization.GetString(offer.OfferType switch
    {
        "OFFER" => "2x Offers",
        "AD" => "2x Ads",
        "GOLD" => "2x FREE",
        _ => "Free Gold",
    });
}
