using Korvanta.GameServer;
using static Korvanta.Persistence.ServerCall;

namespace Korvanta.Persistence;

public static partial class MatchMaking
{
    public static void UnsetUserAsWantsToPlay(Action<ResponseStatus>? callback) =>
        Send<RemoveFromMatchResponse>(() => new RemoveFromMatchRequest { Key = RANDOM_MATCH_QUEUE_KEY }, Status(callback));

    public static void GetBonusGameOpponent(IUserData userData, long minScore, long maxScore, List<string> attributeNames, Action<bool>? callback) =>
        Send<GetRandomOpponentResponse>(() => new GetRandomOpponentRequest
        {
            Key = BONUS_QUEUE_KEY,
            MinLevel = minScore,
            MaxLevel = maxScore,
            AttributeNames = attributeNames,
        }, Success(callback), reply => ApplyReply(userData, reply.UserAndAttributes?.User, reply.UserAndAttributes?.UserAttributes));
}
