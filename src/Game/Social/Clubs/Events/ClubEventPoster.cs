namespace Korvanta.Social;

/// <summary>An event's picture with its name on it.</summary>
public sealed class ClubEventPoster : Component
{
    public ImageLoader _ImageLoader = null!;
    public Label _EventName = null!;

    public void Show(EventDefinition shown)
    {
        _EventName.Text = shown.ClubEventName;
        if (!string.IsNullOrEmpty(shown.Image)) _ImageLoader.Load(Config.Upsell, $"{shown.Image}.png");
    }
}
