using Korvanta.GameServer;

namespace Korvanta.GameActions;

/// <summary>Ties the account to an Apple identity, where the platform knows such a thing.</summary>
public static partial class AppleSignInActions
{
    static IAppleAuthManager? manager;
    static Action? revoked;

    static void Connect(AppleCredential credential, Action<bool>? callback)
    {
        var user = App.UserData;
        Persistence.User.AppleConnect(user, credential.User, credential.IdentityToken, UserData.DefaultUserAttributes, status =>
        {
            if (status != ResponseStatus.NO_ERROR)
            {
                NetworkPopupsManager.HideNetworkProgress();
                callback?.Invoke(false);
                return;
            }
            callback?.Invoke(true);
            if (!user.MiscUserData.HasUserConnectedToApple)
            {
                Preferences.Set("PreAppleName", user.ID);
                Preferences.Save();
            }
            App.Reboot();
        });
    }
}
