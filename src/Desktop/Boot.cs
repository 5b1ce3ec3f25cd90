using Engine;
using Engine.Content;
using Engine.Ui;
using Korvanta.Data;
using Korvanta.Platform.Device;
using Korvanta.Server;
using Korvanta.Server.Users;
using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;

namespace Korvanta.Desktop;

/// <summary>The first picture. Behind it the local server starts, then the game takes over.</summary>
public sealed class Boot : Component
{
    /// <summary>Set before the window opens.</summary>
    public static ServerSettings Server { get; set; } = new();

    /// <summary>A server that runs already; then none is started.</summary>
    public static Uri? Shared { get; set; }

    /// <summary>Null for who plays without a name.</summary>
    public static string? Player { get; set; }

    /// <summary>The scene that takes over.</summary>
    public static string First { get; set; } = "SceneStartup";

    public Label? _Message;

    const float SecondsToRead = 12;

    /// <summary>Runs as long as the program.</summary>
    static LocalServer? server;

    protected override void Started() => Run(Begin());

    Steps Begin()
    {
        // The picture comes first, whatever the server costs.
        yield return Wait.Frame;
        Log.Info("The first picture stands");
        DeviceInfo.Begin(Player, PreparedPlayers.IsOne(Player, Server));
        if (Shared == null && Trouble.OfContent(Server) is { } lack)
        {
            Stop(lack);
            yield break;
        }
        // For the title, before any server can be asked.
        Sprite.AddFolder(Path.Combine(Server.Content, Config.VersionNumber, "portraits"), isFine: true);
        Sprite.AddFolder(Path.Combine(Server.Content, Config.VersionNumber, "sprites"));
        if (Shared == null)
        {
            var start = Task.Run(() =>
            {
                Core.Loading.ImageLoader.ClearCache(); // pictures are kept by their address, and the server gets a new one each time
                return LocalServer.Start(Server);
            });
            yield return start;
            if (start.Exception?.GetBaseException() is { } fault)
            {
                Log.Error("The local server has not started", fault);
                Stop(Trouble.Explain(fault) ?? $"The local server has not started: {fault.Message}");
                yield break;
            }
            server = start.Result;
            Mail.Folder = server.Letters;
            if (server.Notice is { } notice && _Message != null)
            {
                _Message.Text = notice;
                yield return Wait.Seconds(SecondsToRead, Clock.Real);
            }
        }
        Assets.AddFolder(Path.Combine(Server.Content, Config.VersionNumber, "Resources"));
        Config.ConfigurationFolder = (Shared ?? server!.Address).ToString();
        if (Shared != null)
        {
            var any = Http.Get(Config.ConfigurationFileURL(Convert.ToBase64String("NicknameData.xml"u8)));
            yield return any;
            if (Trouble.OfServer(any) is { } trouble)
            {
                Stop(trouble);
                yield break;
            }
        }
        Scenes.Load(First);
    }

    void Stop(string reason)
    {
        Log.Error(reason);
        if (_Message != null) _Message.Text = reason;
    }

    public static void End() => server?.DisposeAsync().AsTask().Wait(TimeSpan.FromSeconds(5));
}
