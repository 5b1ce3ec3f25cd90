namespace Korvanta.Superstars;

public partial class RosterPlayer
{
    public int CurrentRating(ERosterPlayerRatingCategory ratingCategory, PlayerData? playerDataOpponent1, PlayerData? playerDataOpponent2) => 0;
    public int CurrentOverallRating(PlayerData? playerDataOpponent1, PlayerData? playerDataOpponent2) => 0;
}
