namespace Korvanta.Tutorial;

/// <summary>What a superstar says to the move that has to be chosen next. It stands beside the menu, stops nothing, and goes with the choice.</summary>
public sealed class DialogMoveAdvice : UIDialog_New
{
    public Label _First = null!, _Second = null!;
    public Portrait _Face = null!;
    public Field _Ground = null!;

    Action? shown;
    bool wasAsked;

    /// <param name="shown">Opens the menu; called in the next frame.</param>
    public void Setup(string first, string second, string? speakerID, Action shown)
    {
        this.shown = shown;
        _First.Text = first;
        _Second.SafeSetActive(second != "");
        _Second.Text = second;
        if (App.PlayerDataList.getByID(speakerID ?? "") is { } speaker)
            (_Face.Photo, _Ground.Brand) = (speaker.BasePhotoName ?? "", speaker.GetPlayerFactionString());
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
