using static Korvanta.Tevlin.Localization;

namespace Korvanta.Platform.Device;

/// <summary>Small tasks for gold. All of them are looking at adverts, as they always are.</summary>
public sealed class OfferWallView : DeviceView
{
    public Button _First = null!, _Second = null!;
    public Label _Result = null!;

    Action finished = null!;

    public void Set(Action finished) => this.finished = finished;

    public void OnFirst() => Watch(_First, 6);
    public void OnSecond() => Watch(_Second, 10);

    public void OnClose()
    {
        finished();
        Close();
    }

    void Watch(Button offer, int seconds) => Open<AdvertView>(view => view.Set(Advert.Next(), seconds, Payment.Gold, _ =>
    {
        offer.Interactable = false;
        _Result.Text = GetString("Earned. Thank you for your eyes.");
    }, static () => { }));
}
