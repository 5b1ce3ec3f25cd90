namespace Korvanta.Ui.Lists;

/// <summary>One entry of a mixed list. It makes or fills its own widget.</summary>
public class ScrollRecyclerMultipleData
{
    /// <summary>Height of its widget.</summary>
    public float Size { get; set; }

    /// <summary>Entries of one type can share a widget.</summary>
    public string Type { get; set; } = "";

    /// <summary>A new widget below the parent, showing this entry.</summary>
    public virtual Node? CreateItem(Node parent) => null;

    /// <summary>Shows this entry on a widget of its type.</summary>
    public virtual Node? OverwriteItem(Node item) => null;
}
