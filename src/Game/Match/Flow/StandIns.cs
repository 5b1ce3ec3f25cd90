namespace Korvanta.Match.Flow;

/// <summary>Still being built: closing it declines.</summary>
public sealed class DialogGameLostRetry : NotOpenYet
{
    public void Setup(string titleText, string promptText, string declineText, int segment, int price, bool bHardCurrency, bool bFailurePending,
        Action? restartGameAction, Action? cvaRestartGameAction, Action? dontRestartGameAction) => Answer = dontRestartGameAction;
}
