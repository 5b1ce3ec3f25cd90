namespace Korvanta.Match.Hud;

/// <summary>What a hit has cost, told at the panel of whoever took it: among the bodies there is no place that stays free.</summary>
public sealed class DamageNumber : Component
{
    /// <summary>A light blow's number must still be read.</summary>
    const float Smallest = 0.85f;

    public Label _DamagedText = null!;
    public Node? _CritText;
    public Pop pop = null!;

    public void Show(int damage, bool isCritical)
    {
        (_DamagedText.Text, pop.Size) = ($"-{damage}", Math.Max(IGHUD.WeightOf(damage), Smallest));
        _CritText.SafeSetActive(isCritical);
        Splash.Restart(Node);
    }
}
