using static Korvanta.Tevlin.Localization;

namespace Korvanta.Modes.Battles.Games;

/// <summary>A block of the games screen for the player's progress, with short cuts to clubs and events. It stays hidden until a part is asked for.</summary>
public sealed class ProgressItem : Component
{
    public enum EProgress15Mode { NONE, PROGRESS, PLAYOFF, RANK }

    public Node? _Progress_1_5, _Progress_3_5, _Clubs_1_5, _Clubs_3_5, _Compete_1_5;
    public Label? _TextUserWins;
    public Slider? _SliderProgress;

    UIScreen? _Parent;

    public void Set(UIScreen parent)
    {
        _Parent = parent;
        Node.Active = false;
    }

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

    public void OnClickProgress() => _Parent?.GetTopMostScreenManager().OpenDialog<DialogUserProgressionInfo>(static dialog => dialog.Setup());
    public void OnClickClubs() => _Parent?.NavigateTo(nameof(MMClubs));
    public void OnClickCompete() => _Parent?.NavigateTo(nameof(MMCompete));
}
