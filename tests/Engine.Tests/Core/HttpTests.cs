using System.Net;
using Engine;

public sealed class HttpTests : InWorld
{
    [Theory]
    [InlineData(200, true)]
    [InlineData(304, true)]
    [InlineData(404, false)]
    [InlineData(500, false)]
    public void A_status_is_an_answer_and_no_error(int status, bool isGood)
    {
        using var server = new LocalServer((_, reply) =>
        {
            reply.StatusCode = status;
            reply.Headers["ETag"] = "\"abc\"";
            if (status != 304) reply.OutputStream.Write("text"u8);
        });
        var call = Http.Get(server.Address);
        Assert.False(call.IsDone);
        Await(call);
        Assert.Equal((isGood, null, status), (call.IsGood, call.Error, call.Status));
        Assert.Equal("\"abc\"", call.Header("etag"));
        if (status != 304) Assert.Equal("text", call.Text);
    }

    [Theory]
    [InlineData("http://127.0.0.1:1/")]
    [InlineData("no address")]
    [InlineData("file:///etc/hostname")]
    public void Without_a_connection_there_is_an_error_and_no_status(string address)
    {
        var call = Http.Get(address).With("X-Any", "1");
        Await(call);
        Assert.False(call.IsGood);
        Assert.NotNull(call.Error);
        Assert.Equal(0, call.Status);
    }

    [Fact]
    public void Silence_ends_at_the_time_limit()
    {
        using var gate = new ManualResetEventSlim();
        using var server = new LocalServer((_, _) => gate.Wait());
        var call = Http.Get(server.Address);
        call.TimeLimit = TimeSpan.FromSeconds(0.2);
        Await(call);
        gate.Set();
        Assert.NotNull(call.Error);
    }

    [Fact]
    public void Bytes_go_out_and_come_back_as_they_are()
    {
        byte[] packed = [0x1f, 0x8b, 0, 255, 10, 13];
        string? encoding = null;
        using var server = new LocalServer((request, reply) =>
        {
            encoding = request.Headers["Content-Encoding"];
            reply.Headers["Content-Encoding"] = "gzip";
            request.InputStream.CopyTo(reply.OutputStream);
        });
        var call = Http.Post(server.Address, packed).With("Content-Encoding", "own110");
        Await(call);
        Assert.Equal("own110", encoding);
        Assert.Equal(packed, call.Bytes);
    }
}

/// <summary>Answers on a free port of this machine.</summary>
sealed class LocalServer : IDisposable
{
    readonly HttpListener listener = new();

    public LocalServer(Action<HttpListenerRequest, HttpListenerResponse> answer)
    {
        using (var port = new System.Net.Sockets.TcpListener(IPAddress.Loopback, 0))
        {
            port.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)port.LocalEndpoint).Port}/";
        }
        listener.Prefixes.Add(Address);
        listener.Start();
        _ = Serve(answer);
    }

    public string Address { get; }
    public int Requests { get; private set; }

    public void Dispose() => listener.Close();

    async Task Serve(Action<HttpListenerRequest, HttpListenerResponse> answer)
    {
        while (listener.IsListening)
        {
            HttpListenerContext context;
            try { context = await listener.GetContextAsync(); }
            catch (Exception) when (!listener.IsListening) { return; }
            Requests++;
            _ = Task.Run(() =>
            {
                answer(context.Request, context.Response);
                context.Response.Close();
            });
        }
    }
}
