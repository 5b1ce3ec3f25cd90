namespace Korvanta.GameActions;

public static partial class AppleSignInActions
{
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
