using Korvanta.GameServer;

namespace Korvanta.GameActions;

/// <summary>Ties the account to an Apple identity, where the platform knows such a thing.</summary>
public static class AppleSignInActions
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

    public static void IntializeAppleAuthManager() => manager ??= AppleAuth.Create?.Invoke();

    /// <summary>An identity taken back ends its session at the next start.</summary>
    public static void SetForRevokeCredentials()
    {
        if (manager == null)
        {
            Log.Info("AppleSignIn: Current Platform is not supported");
            return;
        }
        if (revoked != null) return;
        manager.SetCredentialsRevokedCallback(revoked = () => App.ShouldDeleteAppleSession = true);
    }

    /// <summary>The manager answers only while it is pumped.</summary>
    public static void UpdateAppleAuthManager() => manager?.Update();

    /// <summary>Not called back for an identity that was transferred.</summary>
    public static void CheckCredentialStatusForUserId(string appleUserId, Action<bool> callback) => manager!.GetCredentialState(appleUserId, state =>
    {
        if (state != AppleCredentialState.Transferred) callback(state == AppleCredentialState.Authorized);
    });

    public static void AssociateWithApple(Action<bool>? callback)
    {
        if (manager == null)
        {
            Log.Info("Sign in with Apple is not supported for this platform");
            return;
        }
        manager.LoginWithAppleId(credential =>
        {
            if (credential == null)
            {
                callback?.Invoke(false);
                return;
            }
            Preferences.Set("AppleUserId", credential.User);
            if (credential.FullName != null) Preferences.Set("AppleFullName", credential.FullName);
            Preferences.Save();
            Connect(credential, callback);
        });
    }
}
