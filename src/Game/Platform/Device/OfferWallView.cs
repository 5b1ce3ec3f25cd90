using static Korvanta.Tevlin.Localization;

namespace Korvanta.Platform.Device;

/// <summary>Small tasks for gold. All of them are looking at adverts, as they always are.</summary>
public sealed class OfferWallView : DeviceView
{
    public Button _First = null!, _Second = null!;
    public Label _Result = null!;

    Action finished = null!;

    public void Set(Action finished)
    {
        this.finished = finished;
        Look();
    }

    public void OnFirst() => Watch(6);
    public void OnSecond() => Watch(10);

    public void OnClose()
    {
        finished();
        Close();
    }

    protected override void OnBackKey() => OnClose();

    /// <summary>Offers only what is paid.</summary>
    void Look()
    {
        _First.Interactable = _Second.Interactable = false;
        Run(Payment.Ask(doesPay =>
        {
            _First.Interactable = _Second.Interactable = doesPay;
            _Result.Text = doesPay ? "" : GetString("The till pays now and then. Not now.");
        }));
    }

    void Watch(int seconds) => Open<AdvertView>(view => view.Set(Advert.Next(), seconds, Payment.Gold, static _ => { }, Look));
}
