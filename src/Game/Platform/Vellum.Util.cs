namespace Korvanta.Vellum;

/// <summary>Small services of the device.</summary>
public static partial class Util
{
    static string? launchUri = Array.Find(Environment.GetCommandLineArgs(), word => word.StartsWith(Config.DeepLinkURLScheme + ":"));

    /// <summary>The link that the game was started with, once.</summary>
    public static string? GetAndConsumeLaunchUriString()
    {
        var uri = launchUri;
        launchUri = null;
        return uri;
    }
}
