namespace Korvanta.Core;

/// <summary>Posts each record as a form. Nobody waits for the answer.</summary>
public sealed class FPSMemStoreWeb : FPSMemStoreAbstract
{
    public string WebStoreAddress { get; set; } = "";

    public override void Store(IReadOnlyList<FPSMemRecord> records)
    {
        foreach (var record in records) Store(record);
    }

    public void Store(FPSMemRecord record) =>
        Http.Post(WebStoreAddress, CreateParams(record)).AddHeader("Content-Type", "application/x-www-form-urlencoded");

    public static byte[] CreateParams(FPSMemRecord record) => System.Text.Encoding.ASCII.GetBytes(
        string.Join('&', record.Data().Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value?.ToString() ?? "")}")));
}
