using Korvanta.GameServer;

namespace Korvanta.Persistence;

/// <summary>Whether an operation that somebody waits for shows the network progress, from the call to its answer.
/// Each takes away only what it has shown.</summary>
enum Progress { Shown, None }

/// <summary>What all operations share: progress, request, what the reply brings for the models, and last the caller's answer.
/// Every call ends in exactly one answer, later than the call, with the progress released before it.</summary>
static partial class Exchange
{
    /// <param name="answer">Null: nobody waits. Nothing is shown, and the models still take the reply.</param>
    /// <param name="take">Copies a good reply into the models.</param>
    /// <param name="on">Other replies that are taken too.</param>
    public static void Send<TReply>(Func<SerializableRequest> request, Action<TReply>? answer, Action<TReply>? take = null,
        Progress progress = Progress.Shown, Func<TReply, bool>? on = null) where TReply : SerializableResponse, new()
    {
        Begin(answer, progress);
        GameServerManager.Instance.Send<TReply>(request, reply =>
        {
            TakeOver(reply);
            End(answer, reply, progress);
        }, take == null ? null : TakeOver);

        void TakeOver(TReply reply)
        {
            if (take != null && (on?.Invoke(reply) ?? IsGood(reply)) && !Try(take, reply)) reply.ResponseStatus = ResponseStatus.NETWORK_ERROR;
        }
    }

    /// <summary>Several requests in one envelope. The answer is for the envelope.</summary>
    public static void SendAll(Func<IEnumerable<SerializableRequest>> requests, Action<ProcessorResponse>? answer,
        Action<ProcessorResponse>? take = null, Progress progress = Progress.Shown, bool isOneWork = false)
    {
        Begin(answer, progress);
        GameServerManager.Instance.SendAll(requests, reply =>
        {
            if (take != null && !Try(take, reply)) reply.ResponseStatus = ResponseStatus.NETWORK_ERROR;
            End(answer, reply, progress);
        }, isOneWork);
    }

    /// <summary>How one piece of work ended: as the envelope did, or as the first of its requests that was refused.</summary>
    public static ResponseStatus StatusOfWork(ProcessorResponse envelope) => !IsGood(envelope) ? envelope.ResponseStatus
        : envelope.Responses?.OfType<SerializableResponse>().FirstOrDefault(reply => !IsGood(reply))?.ResponseStatus ?? ResponseStatus.NO_ERROR;

    /// <summary>The one call that is no envelope. Always quiet.</summary>
    public static void SendForm(Action<GameServerManager, Action<GameResponse>> send, Action<GameResponse>? answer, Action<GameResponse> take) =>
        GameServerManager.Instance.SendBattle(done => send(GameServerManager.Instance, done), reply =>
        {
            if (IsGood(reply) && !Try(take, reply)) reply.ResponseStatus = ResponseStatus.NETWORK_ERROR;
            End(answer, reply, Progress.None);
        });

    public static bool IsGood(SerializableResponse reply) => reply.ResponseStatus == ResponseStatus.NO_ERROR;

    /// <summary>Done or refused for good. Anything else may still be carried out: the call goes out again.</summary>
    public static bool IsJudged(SerializableResponse reply) => IsJudged(reply.ResponseStatus);

    public static bool IsJudged(ResponseStatus status) => status is not (ResponseStatus.NETWORK_ERROR
        or ResponseStatus.UNAUTHORIZED or ResponseStatus.SERVER_EXCEPTION or ResponseStatus.SERVER_ERROR or ResponseStatus.DATABASE_ERROR);

    /// <summary>For callers that want the status alone.</summary>
    public static Action<SerializableResponse>? Status(Action<ResponseStatus>? callback) =>
        callback == null ? null : reply => callback(reply.ResponseStatus);

    /// <summary>For callers that only ask whether it worked.</summary>
    public static Action<SerializableResponse>? Success(Action<bool>? callback) =>
        callback == null ? null : reply => callback(IsGood(reply));

    /// <summary>For callers that look for somebody. A line that fails has found nobody either, unless it has a listener of its own.</summary>
    public static Action<SerializableResponse>? Found(Action<bool>? callback, Action? failed) =>
        callback == null || failed == null ? Success(callback) : reply =>
        {
            if (IsJudged(reply)) callback(IsGood(reply));
            else failed();
        };

    static void Begin(Delegate? answer, Progress progress)
    {
        if (answer != null && progress == Progress.Shown) NetworkPopupsManager.ShowNetworkProgress();
    }

    static void End<TReply>(Action<TReply>? answer, TReply reply, Progress progress)
    {
        if (answer == null) return;
        if (progress != Progress.None) NetworkPopupsManager.HideNetworkProgress();
        answer(reply);
    }

    // A reply that the models can't take is a failed call, not half a success.
    static bool Try<TReply>(Action<TReply> take, TReply reply)
    {
        try
        {
            take(reply);
            return true;
        }
        catch (Exception error)
        {
            Log.Error($"Taking over {typeof(TReply).Name}", error);
            return false;
        }
    }
}
