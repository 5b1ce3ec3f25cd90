namespace Korvanta.Platform;

/// <summary>The player's account at the games service.</summary>
public sealed partial class GooglePlayGameServices
{
    public static void Init() { }
}
