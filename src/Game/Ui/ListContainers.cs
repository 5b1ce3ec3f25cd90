namespace Korvanta.Ui;

/// <summary>A heading inside a list.</summary>
public sealed class HeaderContainer : Component
{
    public Label? _TextHeader;

    public void Set(string text) => _TextHeader.SafeSetText(text);
}

/// <summary>A heading in the middle of a list.</summary>
public sealed class ListHeaderCenteredItem : Component
{
    public Label? _Title;

    public void Set(string title) => _Title.SafeSetText(title);
}

/// <summary>The head of a table, whose columns may be tapped.</summary>
public sealed class LargeHeaderContainer : Component
{
    public List<Label> _TextElements = [];
    Action<int>? _callback;

    public void Set(List<string> elements, int highlightedIndex, Action<int>? callback)
    {
        _callback = callback;
        LargeRowContainer.Fill(Node, _TextElements, elements, highlightedIndex);
    }

    public void OnClick(int index)
    {
        LargeRowContainer.Highlight(_TextElements, index);
        _callback?.Invoke(index);
    }
}

/// <summary>A row of a table.</summary>
public sealed class LargeRowContainer : Component
{
    internal static readonly Color Highlighted = new(0, 255, 255);

    public List<Label> _TextElements = [];

    public void Set(List<string> elements, int highlightedIndex) => Fill(Node, _TextElements, elements, highlightedIndex);

    internal static void Fill(Node node, List<Label> labels, List<string> texts, int highlighted)
    {
        for (var i = 0; i < texts.Count && i < labels.Count; i++) labels[i].SafeSetText(texts[i]);
        if (highlighted < texts.Count) Highlight(labels, highlighted);
        for (var i = texts.Count; i < labels.Count && i < node.Children.Count; i++) node.Children[i].Active = false;
    }

    internal static void Highlight(List<Label> labels, int index)
    {
        if (index >= 0 && index < labels.Count) labels[index].SafeSetColor(Highlighted);
    }
}
