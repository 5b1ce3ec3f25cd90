namespace Korvanta.GameServer;

public sealed partial class WWWRequest
{
    public int bytesDownloaded => bytes?.Length ?? 0;
    public string? responseHeaders(string name) => wwwRequest?.Header(name);
}
