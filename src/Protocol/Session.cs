namespace Korvanta.GameServer;

/// <summary>How the player signed in. Travels and is stored by name.</summary>
public enum SessionType
{
    DEVICE,
    EMAIL,
    FACEBOOK,
    CHAMPION,
    GOOGLEPLUS,
    APPLE,
    /// <summary>No session is stored.</summary>
    NONE,
}

/// <summary>A session as the server hands it out at login.</summary>
public sealed class Session
{
    public string? SessionId, UserId;
    public SessionType SessionType;
}
