namespace Korvanta.Social.Chat;

/// <summary>How far a channel has been read. A poll and a post that cross bring the same lines; each is taken once.</summary>
public sealed class ChatChannel
{
    /// <summary>Of the newest line; -1 before the first.</summary>
    public long Position { get; private set; } = -1;

    public List<GameMessage> TakeNew(List<GameMessage>? reply)
    {
        var fresh = reply?.FindAll(message => message.Position > Position) ?? [];
        if (fresh.Count > 0) Position = fresh[^1].Position;
        return fresh;
    }
}
