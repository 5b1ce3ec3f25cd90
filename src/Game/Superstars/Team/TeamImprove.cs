namespace Korvanta.Superstars.Team;

/// <summary>Improving and exchanging, side by side.</summary>
public sealed class TeamImprove : FEScreenTabContainer
{
    public const string SCREEN_NAME = "TeamImprove";
}
