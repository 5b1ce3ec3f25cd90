namespace Korvanta.Ui.Lists;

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
