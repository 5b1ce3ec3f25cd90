namespace Korvanta.Core;

/// <summary>A file of a bundle, or an error.</summary>
public sealed class FileListEntry : Component
{
    public Button listItem = null!;

    string asset = "";
    Action<string>? callback;

    public void Setup(string text, Action<string>? selectAction)
    {
        callback = selectAction;
        listItem.Text = text;
        asset = text[(text.LastIndexOf('/') + 1)..];
    }

    public void ClickAction() => callback?.Invoke(asset);
}
