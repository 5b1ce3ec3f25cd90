using Korvanta.Server;

namespace Server.Tests;

/// <summary>A server on a free port with a folder of its own.</summary>
public sealed class RunningServer : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("korvanta-server-").FullName;
    LocalServer server;

    public RunningServer()
    {
        Settings = new() { Data = Path.Combine(folder, "data"), Content = TestContent.Write(Path.Combine(folder, "content")) };
        server = LocalServer.Start(Settings).Result;
    }

    public ServerSettings Settings { get; }
    public string Data => Settings.Data;
    public Uri Address => server.Address;

    public void Restart(ServerSettings? settings = null)
    {
        server.DisposeAsync().AsTask().Wait();
        server = LocalServer.Start(settings ?? Settings).Result;
    }

    public void Dispose()
    {
        server.DisposeAsync().AsTask().Wait();
        Directory.Delete(folder, recursive: true);
    }
}
