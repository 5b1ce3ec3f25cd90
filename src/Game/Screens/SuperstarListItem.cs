namespace Korvanta.Screens;

/// <summary>One cell of the superstar collection.</summary>
public partial class SuperstarListItem : Component;

public sealed class SuperstarListItemScrollRecycler : ScrollRecycler<SuperstarListItem, RosterPlayer>;
