namespace Korvanta.Superstars;

public partial class RosterData
{
    public static bool IsPlayerRosterPositionValid(PlayerData playerData, EPlayerType pos) => true;
    public int GetAverageStarRatingForStartingLineup() => 0;

    public int GetNumberTitlesHeld()
    {
        int singles = 0, tagTeam = 0;
        foreach (var player in UnlockedPlayers)
        {
            string? title = player?.TitleHeldProxy;
            if (title == null || title == EChampionship.None || !EChampionship.ALL.Contains(title)) continue;
            if (EChampionship.IsHeldByTwo(title)) tagTeam++;
            else singles++;
        }
        return singles + tagTeam / 2;
    }
}
