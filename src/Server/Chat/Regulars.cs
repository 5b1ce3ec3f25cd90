using System.Xml.Linq;
using Korvanta.Server.Content;
using Korvanta.Server.Storage;
using Korvanta.Server.Users;

namespace Korvanta.Server.Chat;

/// <summary>The made-up players whom the content knows by name: those who talk in the hall, and everybody's friends.</summary>
public sealed class Regulars(Database database, UserDirectory users, ServerPages pages)
{
    /// <summary>What stands under a word in a block of the chat's page, line by line, cut at the bars.</summary>
    public List<string[]> Lines(string block, string word) =>
        [.. pages.Read("chat").Where(one => one.Name == block).Elements(word).Select(line => line.Value().Split('|', StringSplitOptions.TrimEntries))];

    /// <summary>Takes their names before a player can. Where the made-up clubs have members enough, those are the ones who get them.</summary>
    public void Gather() => database.Write(() =>
    {
        var names = Lines("world", "said").Concat(Lines("newcomer", "said")).Concat(Lines("friends", "friend")).Select(line => line[0]).Distinct().ToList();
        var missing = names.FindAll(name => users.ByNickname(name) == null);
        var members = database.All(
            $"select id, nickname from users join club_members on user_id = id where rival order by random()",
            row => (Id: row.GetString(0), Name: row.GetString(1)));
        foreach (var (name, member) in missing.Zip(members.Where(member => !names.Contains(member.Name))))
            database.Run($"update users set nickname = {name} where id = {member.Id}");
        foreach (var name in missing) Named(name);
    });

    /// <summary>Null when a real player has that name: nobody puts words into his mouth.</summary>
    public string? Named(string nickname) => users.ByNickname(nickname) is not { } id ? users.Add(nickname, device: null, isRival: true)
        : IsMadeUp(id) ? id : null;

    public bool IsMadeUp(string? userId) => database.Any($"select 1 from users where id = {userId} and rival");
}
