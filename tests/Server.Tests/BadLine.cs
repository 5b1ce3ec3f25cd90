using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Server.Tests;

/// <summary>Stands between a game and its server. Requests arrive; their replies may not, or late, or in half, or twice,
/// or an old one comes in their place.</summary>
sealed class BadLine : IDisposable
{
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly CancellationTokenSource end = new();
    readonly IPEndPoint server;
    readonly Random chance;
    byte[] before = [];

    public BadLine(Uri server, int seed)
    {
        this.server = new(IPAddress.Loopback, server.Port);
        chance = new(seed);
        listener.Start();
        Address = new($"http://127.0.0.1:{((IPEndPoint)listener.LocalEndpoint).Port}/");
        Task.Run(Accept);
    }

    public Uri Address { get; }

    /// <summary>Of a hundred replies, how many come to harm.</summary>
    public int Harm { get; set; }

    /// <summary>What happened to how many replies.</summary>
    public Dictionary<string, int> Done { get; } = [];

    async Task Accept()
    {
        while (!end.IsCancellationRequested)
            try { _ = Carry(await listener.AcceptTcpClientAsync(end.Token)); }
            catch (Exception error) when (error is OperationCanceledException or SocketException) { return; }
    }

    async Task Carry(TcpClient game)
    {
        using var near = game;
        using var far = new TcpClient();
        try
        {
            await far.ConnectAsync(server, end.Token);
            while (await Read(near.GetStream()) is { } request)
            {
                await far.GetStream().WriteAsync(request, end.Token);
                if (await Read(far.GetStream()) is not { } reply || !await Deliver(reply, near.GetStream())) return;
            }
        }
        catch (Exception error) when (error is IOException or SocketException or OperationCanceledException) { }
    }

    /// <returns>Whether the connection goes on.</returns>
    async Task<bool> Deliver(byte[] reply, NetworkStream to)
    {
        byte[] old;
        string fate;
        lock (chance)
        {
            fate = chance.Next(100) >= Harm ? "whole" : new[] { "dropped", "late", "too late", "cut", "doubled", "an old one" }[chance.Next(6)];
            Done[fate] = Done.GetValueOrDefault(fate) + 1;
            (old, before) = (before, reply);
        }
        if (fate == "dropped") return false;
        if (fate is "late" or "too late") await Task.Delay(fate == "late" ? 20 : 400, end.Token);
        if (fate == "an old one" && old.Length > 0) reply = old;
        await to.WriteAsync(fate == "cut" ? reply.AsMemory(0, reply.Length * 2 / 3) : reply, end.Token);
        if (fate == "doubled") await to.WriteAsync(reply, end.Token);
        return fate != "cut";
    }

    /// <summary>One message with its body; null at the end of the connection.</summary>
    async Task<byte[]?> Read(NetworkStream from)
    {
        var message = new MemoryStream();
        var buffer = new byte[1 << 16];
        for (var length = long.MaxValue; message.Length < length;)
        {
            var count = await from.ReadAsync(buffer, end.Token);
            if (count == 0) return null;
            message.Write(buffer, 0, count);
            if (length != long.MaxValue) continue;
            var head = Encoding.Latin1.GetString(message.GetBuffer(), 0, (int)message.Length);
            var body = head.IndexOf("\r\n\r\n", StringComparison.Ordinal) + 4;
            if (body < 4) continue;
            var named = head.IndexOf("Content-Length: ", StringComparison.OrdinalIgnoreCase);
            length = body + (named < 0 ? 0 : int.Parse(head.AsSpan(named + 16, head.IndexOf('\r', named) - named - 16)));
        }
        return message.ToArray();
    }

    public void Dispose()
    {
        end.Cancel();
        listener.Dispose();
    }
}
