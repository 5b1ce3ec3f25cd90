namespace Korvanta.Platform;

public enum AppleCredentialState { Authorized, Revoked, NotFound, Transferred, Failed }

/// <summary>Who signed in. The token is for the game server alone.</summary>
public sealed record AppleCredential(string User, string IdentityToken, string? FullName);

/// <summary>The sign-in of the platform. Its answers come while it is updated.</summary>
public interface IAppleAuthManager
{
    void Update();
    void SetCredentialsRevokedCallback(Action callback);
    void GetCredentialState(string userId, Action<AppleCredentialState> callback);

    /// <summary>Asks for name and address. Null: it did not work.</summary>
    void LoginWithAppleId(Action<AppleCredential?> callback);
}

/// <summary>Makes the manager; missing where the platform has no such sign-in.</summary>
public static class AppleAuth
{
    public static Func<IAppleAuthManager>? Create { get; set; }
}
