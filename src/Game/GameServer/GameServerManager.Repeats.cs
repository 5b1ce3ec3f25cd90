namespace Korvanta.GameServer;

/// <summary>A call whose reply was lost may have been carried out. Sent again it keeps its key, and the server counts it once.</summary>
public sealed partial class GameServerManager
{
    /// <summary>Seconds: a server that starts anew is back soon.</summary>
    internal const float Pause = 2;

    sealed record SentCall(string Key, string Content);

    static SentCall? answered, repeated;

    /// <summary>Used while a call's outcome is being told: the returned action sends that call again, under its old key.</summary>
    public static Action Repeat(Action send)
    {
        if (answered is not { } call) return send;
        return () =>
        {
            repeated = call;
            try { send(); }
            finally { repeated = null; }
        };
    }

    /// <summary>The same, by itself and after a moment.</summary>
    public static void RepeatSoon(Action send) => Instance.After(Pause, Repeat(send), Clock.Real);

    // Only the first envelope of the same kind is the repeated one; whatever else is sent with it is new.
    static string KeyFor(ProcessorRequest envelope)
    {
        if (repeated?.Content != ContentOf(envelope)) return Guid.NewGuid().ToString();
        var key = repeated.Key;
        repeated = null;
        return key;
    }

    static void Deliver(ProcessorRequest envelope, ProcessorResponse reply, Action<ProcessorResponse>? callback)
    {
        var outer = answered;
        answered = new(envelope.RequestKey!, ContentOf(envelope));
        try { callback?.Invoke(reply); }
        finally { answered = outer; }
    }

    static string ContentOf(ProcessorRequest envelope) => string.Join(' ', envelope.Requests.Select(request => request.GetType().Name));
}
