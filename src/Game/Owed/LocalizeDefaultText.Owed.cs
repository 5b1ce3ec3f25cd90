using Korvanta.Tevlin;

namespace Korvanta.Ui;

/// <summary>Translates the text that a label carries in its layout.</summary>
public sealed class LocalizeDefaultText : Component
{
    protected override void Created()
    {
        if (Node.Get<Label>() is { } label) label.Text = Localization.GetString(label.Text);
    }
}
