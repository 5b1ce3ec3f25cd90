using System.Text.RegularExpressions;
using Korvanta.Server.Storage;

namespace Korvanta.Server.Users;

/// <summary>The players' named records. The server keeps their texts as they come.</summary>
public sealed partial class Attributes(Database database)
{
    const int Longest = 2 << 20, MostNames = 200;

    /// <summary>What anybody may read of another player.</summary>
    static readonly HashSet<string> forEverybody =
    [
        "RosterData", "FranchiseRosterData", "ActiveUniformID", "UserProgressionData", "LastKnownClubName", "UserFavoriteTeam",
        "UserStatsData", "BestBrandBattleRosterData", "PvPTeamData", "ChampionshipStorylineData", "BestTowerBattleTeamData",
    ];

    /// <summary>A name that comes twice keeps its last text.</summary>
    public void Save(string userId, List<UserAttribute>? attributes)
    {
        if (attributes is not { Count: > 0 }) return;
        foreach (var attribute in attributes)
        {
            if (attribute?.AttributeName is not { } name || !Name().IsMatch(name))
                throw new Refusal(ResponseStatus.INVALID_DATA, "An attribute without a proper name");
            if (attribute.AttributeValue is not { } value) continue;
            if (value.Length > Longest)
                throw new Refusal(ResponseStatus.INVALID_DATA, $"{name} is too long");
            database.Run(
                $"""
                insert into attributes values ({userId}, {name}, {value})
                on conflict do update set value = excluded.value where value <> excluded.value
                """);
        }
        if (database.Number($"select count(*) from attributes where user_id = {userId}") > MostNames)
            throw new Refusal(ResponseStatus.INVALID_DATA, "Too many attributes");
    }

    public List<UserAttribute> Read(string userId, List<string>? names, string? reader)
    {
        var found = new List<UserAttribute>();
        foreach (var name in (names ?? []).Distinct().Take(MostNames))
            if (name != null && (reader == userId || forEverybody.Contains(name))
                && database.Text($"select value from attributes where user_id = {userId} and name = {name}") is { } value)
                found.Add(new() { UserId = userId, AttributeName = name, AttributeValue = value });
        return found;
    }

    [GeneratedRegex("^[A-Za-z][A-Za-z0-9_]{0,63}$")]
    private static partial Regex Name();
}
