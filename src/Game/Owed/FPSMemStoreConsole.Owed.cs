namespace Korvanta.Core;

/// <summary>Writes each record to the console.</summary>
public sealed class FPSMemStoreConsole : FPSMemStoreAbstract
{
    public override void Store(IReadOnlyList<FPSMemRecord> records)
    {
        foreach (var record in records) ADebug.Log(Log(record));
    }

    /// <summary>All values of a record in one line.</summary>
    public static string Log(FPSMemRecord record) => string.Concat(record.Data().Select(pair => $"{pair.Key}: {pair.Value}, "));
}
