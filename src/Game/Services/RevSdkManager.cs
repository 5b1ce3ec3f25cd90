namespace Korvanta.Services;

/// <summary>Starts the services around the game: consent, analytics, adverts.</summary>
public sealed partial class RevSdkManager
{
    public static RevSdkManager Instance { get; } = new();

    /// <summary>The player has said what may be done with his data.</summary>
    public bool HasConsentAnswer => true;

    public void ConstructJsonConfigs() { }
    public void SetUserID() { }
    public void KemCentralServicesAddBasicIdentities() { }
}
