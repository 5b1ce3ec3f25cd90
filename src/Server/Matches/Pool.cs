namespace Korvanta.Server.Matches;

/// <summary>A group of players who may meet, and the record that holds the team they meet with.</summary>
public sealed record Pool(string Name, string TeamAttribute)
{
    public static readonly Pool Battles = new("RANDOM_MATCH", "PvPTeamData");

    static readonly Pool[] all =
    [
        Battles, new("BONUS_MATCH", "BestBrandBattleRosterData"), new("TOWER_BATTLE_MATCH", "BestTowerBattleTeamData"),
    ];

    /// <summary>Scores of this pool are the player's experience; those of the others are ratings of a team.</summary>
    public bool ScoresAreExperience => this == Battles;

    public static Pool Named(string? key) =>
        Array.Find(all, pool => pool.Name == key) ?? throw new Refusal(ResponseStatus.BAD_REQUEST_PARAM, "No such pool");
}
