namespace Korvanta.Superstars;

public partial class HallOfFameConfig
{
    public HallOfFamePlayer[] GetHallOfFamePlayers() => HallOfFamePlayers;
}
