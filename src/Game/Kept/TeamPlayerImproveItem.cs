namespace Korvanta.Superstars.Team;

public sealed partial class TeamPlayerImproveItem
{
    public void OnClickCapped() => _cappedCallback?.Invoke(_player);
}
