namespace Korvanta.Match.Hud;

public sealed partial class IGHUD
{
    public void UpdateAllWrestlersHealth()
    {
        foreach (var panel in _UserWreslters.Concat(_OpponentWreslters)) panel.ShowHealth();
    }

    public void EnableHealGlowEffectInHealthBar(GameWrestler wrestler, float healthShare, float healShare) => PanelOf(wrestler)?.Heal(healthShare, healShare);
    public void StartFlashing() => _TapNowText.Start();
    public void ShowSimmedMoveUI(string text) => ShowControlChangeText(text, false);

    public static Steps DisplayResultSprite(Node? sprite, float initialWait, float duration)
    {
        yield return Wait.Seconds(initialWait);
        sprite.SafeSetActive(true);
        yield return Wait.Seconds(duration);
        sprite.SafeSetActive(false);
    }

    public static Steps DisplayResultsText(Label? label, float initialWait, float duration) => DisplayResultSprite(label?.Node, initialWait, duration);
    public void StartFlashingKickOutText() => _KickOutTapMeterText?.Start();
    public void StopFlashingKickOutText() => HideKickOutText();
}
