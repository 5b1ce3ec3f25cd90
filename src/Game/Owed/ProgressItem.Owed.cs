using static Korvanta.Tevlin.Localization;

namespace Korvanta.Modes.Battles.Games;

public sealed partial class ProgressItem
{
    /// <summary>No mode has anything to show.</summary>
    public void SetupProgress15(EProgress15Mode mode) => _Progress_1_5.SafeSetActive(false);

    /// <summary>Nothing counts these wins, so the meter is empty.</summary>
    public void SetupProgress35(bool active)
    {
        _Progress_3_5.SafeSetActive(active);
        if (!active) return;
        _TextUserWins.SafeSetText(GetStringFormat("WINS: {0} of {1}", 0, 0));
        _SliderProgress.SafeSetValue(0);
    }

    public void SetupClubs15(bool active) => _Clubs_1_5.SafeSetActive(active);
    public void SetupClubs35(bool active) => _Clubs_3_5.SafeSetActive(active);
    public void SetupCompete15(bool active) => _Compete_1_5.SafeSetActive(active);
}
