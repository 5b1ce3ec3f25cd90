using Korvanta.Server.Storage;

namespace Korvanta.Server.Chat;

/// <summary>Lines of talk, numbered within their channel, and how far everybody has read.</summary>
public sealed class Channels(Database database)
{
    public const string World = "world";

    const int MostAtOnce = 200, MostKept = 1000;

    /// <summary>One name for both directions.</summary>
    public static string Private(string one, string other) =>
        string.CompareOrdinal(one, other) < 0 ? $"private {one} {other}" : $"private {other} {one}";

    public long Post(string channel, string fromId, string text, string? data, string? dataExt, long now)
    {
        var position = database.Number($"select max(position) from messages where channel = {channel}") + 1;
        database.Run($"insert into messages values ({channel}, {position}, {fromId}, {text}, {data}, {dataExt}, {now})");
        database.Run($"delete from messages where channel = {channel} and position <= {position - MostKept}");
        return position;
    }

    /// <summary>What stands after the position, oldest first; without a position the newest. They count as read from now on.</summary>
    public List<GameMessage> Read(string userId, string channel, long position, long limit)
    {
        var (read, cleared) = Marks(userId, channel);
        var most = limit < 0 ? MostAtOnce : Math.Min(limit, MostAtOnce);
        var messages = database.All(
            $"""
            select from_id, text, time, position, data, data_ext from messages
            where channel = {channel} and position > {Math.Max(position, cleared)}
              and not exists (select 1 from blocks where user_id = {userId} and blocked_id = from_id)
            order by position desc limit {most}
            """,
            row => new GameMessage
            {
                FromUserId = row.GetString(0), Message = row.GetString(1), CurrentTimeInMilliseconds = row.GetInt64(2),
                Position = row.GetInt64(3), MessageNumber = row.GetInt64(3), Data = row.Text(4), DataExt = row.Text(5), Read = row.GetInt64(3) <= read,
            });
        messages.Reverse();
        if (messages.Count > 0 && messages[^1].Position > read)
            Mark(userId, channel, messages[^1].Position);
        return messages;
    }

    /// <summary>The newest lines without marking anything.</summary>
    public List<GameMessage> Newest(string userId, string channel, int most)
    {
        var (read, _) = Marks(userId, channel);
        var messages = Read(userId, channel, -1, most);
        if (messages.Count > 0) database.Run($"update channel_reads set read = {read} where user_id = {userId} and channel = {channel}");
        return messages;
    }

    public long Unread(string userId, string channel)
    {
        var (read, cleared) = Marks(userId, channel);
        return database.Number($"select count(*) from messages where channel = {channel} and position > {Math.Max(read, cleared)} and from_id <> {userId}");
    }

    /// <summary>Empties the channel for this user alone.</summary>
    public void Clear(string userId, string channel)
    {
        var last = database.Number($"select max(position) from messages where channel = {channel}");
        database.Run($"insert into channel_reads values ({userId}, {channel}, {last}, {last}) on conflict do update set read = excluded.read, cleared = excluded.cleared");
    }

    void Mark(string userId, string channel, long position) => database.Run(
        $"insert into channel_reads (user_id, channel, read) values ({userId}, {channel}, {position}) on conflict do update set read = excluded.read");

    (long Read, long Cleared) Marks(string userId, string channel) => database.First(
        $"select read, cleared from channel_reads where user_id = {userId} and channel = {channel}",
        row => new { Read = row.GetInt64(0), Cleared = row.GetInt64(1) }) is { } marks ? (marks.Read, marks.Cleared) : (0, 0);
}
