namespace Korvanta.GameActions;

/// <summary>The one way of asking again. A call that somebody waits for, and that fails, is offered to be sent again, three times,
/// and then only a new start of the game is left. However often it is sent, it counts once. A new start forgets it: what was asked
/// before is settled as after a new start of the program.</summary>
static class Request
{
    /// <param name="request">Sends, and hands the reply on. It runs anew for each try.</param>
    /// <param name="isAnswer">Whether this reply ends the matter.</param>
    /// <param name="isQuiet">Tries again by itself, without a question.</param>
    public static void Send<T>(Action<Action<T>> request, Func<T, bool> isAnswer, Action<T> answered, bool isQuiet = false)
    {
        var (attempt, user) = (0, User);
        send();

        void send() => request(reply =>
        {
            if (User != user) return;
            if (isAnswer(reply)) answered(reply);
            else if (++attempt > StoreActions.RETRY_COUNT) NetworkPopupsManager.ShowNetworkRestart("");
            else if (isQuiet)
            {
                NetworkPopupsManager.ShowNetworkProgress();
                GameServerManager.RepeatSoon(() =>
                {
                    NetworkPopupsManager.HideNetworkProgress();
                    send();
                });
            }
            else NetworkPopupsManager.ShowNetworkRetry(send);
        });
    }

    /// <param name="alsoAnswers">Refusals that the caller knows what to do with.</param>
    public static void Send(Action<Action<ResponseStatus>> request, Action<ResponseStatus> answered, params ResponseStatus[] alsoAnswers) =>
        Send(request, status => status == ResponseStatus.NO_ERROR || alsoAnswers.Contains(status), answered);
}
