using Korvanta.GameServer;
using static Korvanta.Persistence.ServerCall;

namespace Korvanta.Persistence;

/// <summary>Packs that one user makes for another, who claims them by their code.</summary>
public static class WelcomePacks
{
    public static void GenerateWelcomePack(string userId, string data, Action<ResponseStatus>? callback) =>
        Send<GenerateWelcomePackResponse>(() => new GenerateWelcomePackRequest { UserId = userId, Data = data }, Status(callback));

    public static void GetWelcomePack(string code, Action<ResponseStatus, string>? callback) =>
        Send<GetWelcomePackResponse>(() => new GetWelcomePackRequest { Code = code },
            callback == null ? null : reply => callback(reply.ResponseStatus, reply.WelcomePack?.Data ?? ""));

    public static void ClaimWelcomePack(string code, Action<ResponseStatus, bool, string>? callback) =>
        Send<ClaimWelcomePackResponse>(() => new ClaimWelcomePackRequest { Code = code }, callback == null ? null : reply =>
        {
            var pack = IsGood(reply) ? reply.WelcomePack : null;
            callback(reply.ResponseStatus, pack?.Claimed ?? false, pack?.Data ?? "");
        });
}
