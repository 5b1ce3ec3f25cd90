using static Korvanta.Tevlin.Localization;

namespace Korvanta.Ui;

/// <summary>Whether the player likes the game. It has closed before the answer is heard, so that the next question finds a free place.</summary>
public sealed class DialogRateGameCheck : UIDialog_New
{
    public Button? _YesButton, _NoButton;
    Action? _notThisVersionAction, _iLikeItAction;

    public void Set(Action? iLikeItAction, Action? notThisVersionAction) => (_iLikeItAction, _notThisVersionAction) = (iLikeItAction, notThisVersionAction);

    public void ILikeItAction()
    {
        CloseSelf();
        _iLikeItAction?.Invoke();
    }

    public void NotThisVersionAction()
    {
        CloseSelf();
        _notThisVersionAction?.Invoke();
    }
}

/// <summary>Asks for a rating.</summary>
public sealed class DialogRateGame : UIDialog_New
{
    public Button? _RateButton, _MaybeLaterButton, _NotForThisVersionButton;
    Action? _notThisVersionAction, _rateAction, _maybeLaterAction;

    public void Set(Action? rateAction, Action? maybeLaterAction, Action? notThisVersionAction)
    {
        (_rateAction, _maybeLaterAction, _notThisVersionAction) = (rateAction, maybeLaterAction, notThisVersionAction);
        Node.Find("Label2")?.Get<Label>().SafeSetText(GetString("Rate Us In The Google Play Store!"));
    }

    public void RateAction() => Answer(_rateAction);
    public void MaybeLaterAction() => Answer(_maybeLaterAction);
    public void NotThisVersionAction() => Answer(_notThisVersionAction);

    void Answer(Action? action)
    {
        action?.Invoke();
        CloseSelf();
    }
}
