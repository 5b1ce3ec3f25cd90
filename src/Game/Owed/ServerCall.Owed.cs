using Korvanta.GameServer;

namespace Korvanta.Persistence;

static partial class ServerCall
{
    /// <summary>Good, or refused for want of money: both carry the true balances.</summary>
    public static bool TellsBalances(SerializableResponse reply) =>
        reply.ResponseStatus is ResponseStatus.NO_ERROR or ResponseStatus.INSUFFICIENT_FUNDS;
}
