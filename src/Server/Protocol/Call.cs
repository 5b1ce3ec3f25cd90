namespace Korvanta.Server.Protocol;

/// <summary>One request on its way through its handler: who asks, when, and whether it was carried out before.</summary>
public sealed class Call(long now, string? userId, string? session)
{
    const string Refused = "refused";

    List<Action>? afterReply;

    /// <summary>Milliseconds since 1970.</summary>
    public long Now { get; } = now;

    /// <summary>When the game sent it, by its own idea of our clock. That one may be wrong, but it grows with each call.</summary>
    public long Sent { get => field > 0 ? Math.Min(field, Now) : Now; init; }

    /// <summary>The caller, told by the session alone.</summary>
    public string UserId => userId ?? throw new Refusal(ResponseStatus.UNAUTHORIZED);
    public bool IsSignedIn => userId != null;

    /// <summary>The session's secret as the caller sent it.</summary>
    public string? Session { get; } = session;

    /// <summary>What was worked out before the transaction began, because it takes long.</summary>
    public object? Prepared { get; init; }

    /// <summary>Set when this very call was carried out before and its reply was lost: its effect must not be repeated.</summary>
    public string? Outcome { get; private set; }
    public bool IsRepeat { get; private set; }

    /// <summary>What <see cref="Remember"/> was told, for the case that the call comes again.</summary>
    public string? Remembered { get; private set; }

    /// <summary>Marks the call as one that had an effect. A repeat finds the outcome.</summary>
    public void Remember(string outcome = "") => Remembered = outcome;

    /// <summary>Does the work, unless this very call has done it before.</summary>
    public void Once(Action work)
    {
        if (IsRepeat) return;
        work();
        Remember();
    }

    /// <summary>Does the work if that is possible. What was refused stays refused: the line may bring a copy of the call later,
    /// when the player has gone on and could pay.</summary>
    public bool Once(Func<bool> work)
    {
        if (!IsRepeat) Remember(work() ? "" : Refused);
        return !IsRefused;
    }

    internal bool IsRefused => (Outcome ?? Remembered) == Refused;

    internal void RepeatOf(string outcome) => (IsRepeat, Outcome) = (true, outcome);

    /// <summary>Runs in a transaction of its own once the client has received the whole reply.</summary>
    public void AfterReply(Action work) => (afterReply ??= []).Add(work);

    internal List<Action> TakeAfterReply() => afterReply ?? [];
}
