namespace Korvanta.Ui.Lists;

/// <summary>The head of a table, whose columns may be tapped.</summary>
public sealed class LargeHeaderContainer : Component
{
    public List<Label> _TextElements = [];
    Action<int>? callback;

    public void Set(List<string> elements, int highlightedIndex, Action<int>? callback)
    {
        this.callback = callback;
        LargeRowContainer.Fill(Node, _TextElements, elements, highlightedIndex);
    }

    public void OnClick(int index)
    {
        LargeRowContainer.Highlight(_TextElements, index);
        callback?.Invoke(index);
    }
}
