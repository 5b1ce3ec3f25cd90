namespace Korvanta.Match.Hud.Meters;

/// <summary>Listens to both kinds of tap meter until it is disposed, for those in the hall who hold back while the player taps.</summary>
sealed class TapMeters : IDisposable
{
    readonly Action enabled, disabled;

    public TapMeters(Action enabled, Action disabled)
    {
        (this.enabled, this.disabled) = (enabled, disabled);
        TapMeter.OnTapMeterEnabledDo += OnEnabled;
        TapMeter.OnTapMeterDisabledDo += OnDisabled;
        IGHUD.OnTapMeterEnabledDo += OnEnabled;
        IGHUD.OnTapMeterDisabledDo += OnDisabled;
    }

    /// <summary>A meter is up: nothing may cost it a frame.</summary>
    public static bool AskForSpeed => GameplayManager.Instance != null && GameplayManager.Instance.ShouldEnsureHighPerformance();

    public void Dispose()
    {
        TapMeter.OnTapMeterEnabledDo -= OnEnabled;
        TapMeter.OnTapMeterDisabledDo -= OnDisabled;
        IGHUD.OnTapMeterEnabledDo -= OnEnabled;
        IGHUD.OnTapMeterDisabledDo -= OnDisabled;
    }

    void OnEnabled() => enabled();
    void OnDisabled() => disabled();
}
