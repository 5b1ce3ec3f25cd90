namespace Korvanta.Ui;

/// <summary>Gives the screen on the same node its title in the top bar.</summary>
public sealed class FEDisplayName : Component
{
    public string _DisplayName { get; set; } = "";

    protected override void Created()
    {
        var screen = Node.Get<UIScreen>();
        if (_DisplayName != "" && screen != null) screen.SetDisplayName(_DisplayName);
    }
}
