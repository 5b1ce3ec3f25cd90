namespace Korvanta.Match.Hud;

/// <summary>What a hit has cost, on the side of whoever took it.</summary>
public sealed class DamageNumber : Component
{
    public Label _DamagedText = null!;
    public Node? _CritText;

    public void Show(int damage, bool isCritical)
    {
        _DamagedText.Text = $"-{damage}";
        _CritText.SafeSetActive(isCritical);
        Splash.Restart(Node);
    }
}
