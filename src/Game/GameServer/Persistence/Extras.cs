using Korvanta.GameServer;
using static Korvanta.Persistence.Exchange;

namespace Korvanta.Persistence;

public static class CollectibleItems
{
    /// <summary>The presents that wait for a user of this level; null after a failure.</summary>
    public static void GetGifts(Action<List<Gift>?>? callback) =>
        Send<GetGiftsResponse>(() => new GetGiftsRequest
        {
            UserLevel = AppManager.Instance.Configuration.UserXPTable.GetLevelForUserXP(AppManager.Instance.UserData.UserProgressionData.UserXP, null),
        }, callback == null ? null : reply => callback(reply.Gifts));
}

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

/// <summary>Tells the server of a purchase in the app store.</summary>
public static class IAP
{
    public static void IAPTrack(SecureString store, SecureString transactionId, SecureString productId, SecureInt price, Action<bool>? callback) =>
        Send<IAPTrackResponse>(() => new IAPTrackRequest { Store = store, TransactionId = transactionId, ProductId = productId, Price = (int)price },
            Success(callback));
}
