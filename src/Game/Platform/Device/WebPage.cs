namespace Korvanta.Platform.Device;

/// <summary>Stands in for a web view: a framed panel with the address, which the player's own browser opens.</summary>
public sealed class WebPage(string answerObject, string answerMethod)
{
    (int Left, int Top, int Right, int Bottom) margins;
    WebPageView? view;
    string url = "";
    bool isVisible;

    public void Init() { }

    public void SetVisibility(bool visible)
    {
        isVisible = visible;
        Show();
    }

    public void SetMargins(int left, int top, int right, int bottom)
    {
        margins = (left, top, right, bottom);
        Show();
    }

    public void LoadUrl(string url)
    {
        this.url = url;
        Show();
        Messages.Send(answerObject, answerMethod, url);
    }

    public void Destroy() => view?.Close();

    void Show()
    {
        if (!isVisible || url == "")
        {
            view?.Close();
            view = null;
            return;
        }
        if (view == null) view = DeviceView.Open<WebPageView>();
        view.Set(url, margins);
    }
}

public sealed class WebPageView : DeviceView
{
    public Box _Frame = null!;
    public Label _Address = null!;

    public void Set(string address, (int Left, int Top, int Right, int Bottom) margins)
    {
        _Address.Text = address;
        var pixel = 1 / Screen.Scale;
        _Frame.Margin = new(margins.Left * pixel, margins.Top * pixel, margins.Right * pixel, margins.Bottom * pixel);
    }

    public void OnOpen() => Window.OpenAddress(_Address.Text);
    public void OnClose() => Close();

    protected override void OnBackKey() => OnClose();
}
