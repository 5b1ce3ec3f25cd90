using System.Collections;

namespace Korvanta.GameServer;

/// <summary>Waits for a request, but no longer than its time-out in game time.</summary>
public sealed class WWWRequest(HttpCall wwwRequest, float timeout) : IEnumerator
{
    public const float DEFAULT_TIMEOUT_SECONDS = 30;

    HttpCall? wwwRequest = wwwRequest ?? throw new ArgumentNullException(nameof(wwwRequest));
    float timeout = timeout, requestDuration;

    public WWWRequest(HttpCall wwwRequest) : this(wwwRequest, DEFAULT_TIMEOUT_SECONDS) { }

    public bool isDone => wwwRequest?.IsDone == true;
    public string? url => wwwRequest?.Address;
    public string? error => wwwRequest?.Error;
    public byte[]? bytes => wwwRequest?.Bytes;
    public bool Completed => isDone && string.IsNullOrEmpty(error);
    public string? text => Completed ? wwwRequest!.Text : null;
    public object? Current => null;

    public bool MoveNext()
    {
        requestDuration += Clock.Game.Delta;
        return !isDone && requestDuration <= timeout;
    }

    public void Reset()
    {
        wwwRequest = null;
        timeout = 0;
        requestDuration = 0;
    }

    public int bytesDownloaded => bytes?.Length ?? 0;
    public string? responseHeaders(string name) => wwwRequest?.GetResponseHeader(name);
}
