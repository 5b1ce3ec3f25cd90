namespace Korvanta.Core.Loading;

public sealed partial class GameConfigurationManager
{
    /// <summary>A copy that lies beside the program, as plain XML.</summary>
    public Steps LoadLocal(string name, Action<byte[]?, string?, bool> callback, bool useCache)
    {
        var file = Path.Combine(AppContext.BaseDirectory, "Configuration", Path.GetFileName(name));
        callback(File.Exists(file) ? File.ReadAllBytes(file) : null, null, true);
        yield break;
    }

    /// <summary>Whether the server insists on its own files. No answer counts as yes.</summary>
    public Steps UseRemoteConfigurationFiles(Action<bool> callback)
    {
        var call = Http.Head(Config.ConfigurationFileURL(FORCE_REMOTE_CONFIGURATION_FILE));
        yield return call;
        callback(call.Status < 400);
    }
}
