using Korvanta.GameServer;
using static Korvanta.Persistence.ServerCall;

namespace Korvanta.Persistence;

/// <summary>Tells the server of a purchase in the app store.</summary>
public static class IAP
{
    public static void IAPTrack(SecureString store, SecureString transactionId, SecureString productId, SecureInt price, Action<bool>? callback) =>
        Send<IAPTrackResponse>(() => new IAPTrackRequest { Store = store, TransactionId = transactionId, ProductId = productId, Price = (int)price },
            Success(callback));
}
