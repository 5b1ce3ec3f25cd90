namespace Korvanta.Core;

/// <summary>Takes the records as they are collected.</summary>
public abstract class FPSMemStoreAbstract : Component
{
    public abstract void Store(IReadOnlyList<FPSMemRecord> records);
}

public sealed class FPSMemStoreConsole : FPSMemStoreAbstract
{
    public override void Store(IReadOnlyList<FPSMemRecord> records)
    {
        foreach (var record in records) ADebug.Log(Log(record));
    }

    /// <summary>All values of a record in one line.</summary>
    public static string Log(FPSMemRecord record) => string.Concat(record.Data().Select(pair => $"{pair.Key}: {pair.Value}, "));
}

/// <summary>Posts each record as a form. Nobody waits for the answer.</summary>
public sealed class FPSMemStoreWeb : FPSMemStoreAbstract
{
    public string WebStoreAddress { get; set; } = "";

    public override void Store(IReadOnlyList<FPSMemRecord> records)
    {
        foreach (var record in records) Store(record);
    }

    public void Store(FPSMemRecord record) =>
        Http.Post(WebStoreAddress, CreateParams(record)).With("Content-Type", "application/x-www-form-urlencoded");

    public static byte[] CreateParams(FPSMemRecord record) => System.Text.Encoding.ASCII.GetBytes(
        string.Join('&', record.Data().Select(pair => $"{Uri.EscapeDataString(pair.Key)}={Uri.EscapeDataString(pair.Value?.ToString() ?? "")}")));
}
