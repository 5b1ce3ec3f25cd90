using Korvanta.Server.Accounts;
using Korvanta.Server.Storage;
using Korvanta.Server.Users;

namespace Korvanta.Server.Chat;

/// <summary>Notices from player to player. They wait here until the recipient's game fetches them.</summary>
public sealed class Pushes(Database database, UserDirectory users, Patience patience)
{
    const int MostWaiting = 100, Longest = 500;

    /// <summary>False when it may not be sent.</summary>
    public bool Send(Call call, string? toId, string? text, string? data)
    {
        if (text is not { Length: > 0 and <= Longest } || data is { Length: > Longest }) return false;
        if (toId == call.UserId || !users.Exists(toId) || users.HasBlocked(toId!, call.UserId)) return false;
        if (!patience.Allows("push", call.UserId, 30, TimeSpan.FromMinutes(1))) return false;
        if (database.Any($"select 1 from users where id = {toId} and rival")) return true;
        if (!AreOpponents(call.UserId, toId!))
        {
            // Who only talks with somebody can tell him that he did, and no more.
            if (!database.Any($"select 1 from private_chats where user_id = {toId} and with_id = {call.UserId}")) return false;
            (text, data) = ($"{users.Describe(call.UserId, toId).Nickname} has sent you a message!", null);
        }
        database.Run($"insert into pushes (to_id, from_id, text, data, time) values ({toId}, {call.UserId}, {text}, {data}, {call.Now})");
        database.Run($"delete from pushes where id in (select id from pushes where to_id = {toId} order by id desc limit -1 offset {MostWaiting})");
        return true;
    }

    public List<Push> Waiting(string userId) => database.All(
        $"select id, text, data, time from pushes where to_id = {userId} order by id",
        row => new Push(row.GetInt64(0), row.GetString(1), row.Text(2), row.GetInt64(3)));

    public int Delivered(string userId, long last) => database.Run($"delete from pushes where to_id = {userId} and id <= {last}");

    bool AreOpponents(string one, string other) => database.Any(
        $"select 1 from game_players mine join game_players theirs using (game_id) where mine.user_id = {one} and theirs.user_id = {other}");
}

/// <summary>One waiting notice.</summary>
public sealed record Push(long Id, string Text, string? Data, long Time);
