namespace Korvanta.Ui.Lists;

/// <summary>Keeps a place free in a list.</summary>
public sealed class EmptyContainer : Component;
