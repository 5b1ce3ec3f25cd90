namespace Korvanta.Tutorial;

/// <summary>A word to the move that has to be chosen next. It stops nothing, and goes with the choice.</summary>
public sealed class DialogMoveAdvice : UIDialog_New
{
    /// <summary>Where a tag team's match shows the partners, beside whom there is no room.</summary>
    const float BelowPartners = 112;

    public Label _First = null!, _Second = null!;
    public Box Sheet = null!;

    Action? shown;
    bool wasAsked;

    /// <param name="shown">Opens the menu; called in the next frame.</param>
    public void Setup(string first, string second, Action shown)
    {
        this.shown = shown;
        if (App.ActiveGame?.IsThisATagTeamMatch() == true) Sheet.Offset = new(0, -BelowPartners);
        _First.Text = first;
        _Second.SafeSetActive(second != "");
        _Second.Text = second;
    }

    public override void OnUpdate()
    {
        var call = shown;
        shown = null;
        call?.Invoke();
        var isAsked = MoveMenu.Instance != null && MoveMenu.Instance.IsOpen;
        if (wasAsked && !isAsked) CloseSelf();
        wasAsked |= isAsked;
    }

    public override void OnExit()
    {
        if (MoveMenu.Instance != null) MoveMenu.Instance.TutorialDialogEnabledOrDisabledNeedsToAffectFlashingTapMessage(false);
    }
}
