namespace Korvanta.Platform.Device;

/// <summary>Asks whether it shall be bought. Nobody pays.</summary>
public sealed class PlayShopView : DeviceView
{
    public Label _Name = null!, _Price = null!;

    Action<bool>? answer;

    public void Set(string name, string price, Action<bool> answer) =>
        (_Name.Text, _Price.Text, this.answer) = (Tevlin.Localization.GetString(name), price, answer);

    public void OnTake() => Answer(true);
    public void OnLeave() => Answer(false);

    protected override void OnBackKey() => OnLeave();

    void Answer(bool isTaken)
    {
        Close();

        // The view takes a moment to go, and a second tap in that moment buys nothing.
        Interlocked.Exchange(ref answer, null)?.Invoke(isTaken);
    }
}
