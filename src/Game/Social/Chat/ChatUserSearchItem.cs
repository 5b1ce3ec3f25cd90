namespace Korvanta.Social.Chat;

/// <summary>Marks the row in which a player is looked for by name. The chat dialog does the looking.</summary>
public sealed class ChatUserSearchItem : Component;
