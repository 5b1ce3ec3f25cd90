namespace Engine;

/// <summary>Files that are whole at any moment.</summary>
public static class Files
{
    /// <summary>Written beside the old one, then put in its place: whoever reads it, even after a crash, finds the old or the new.</summary>
    public static void Replace(string file, ReadOnlySpan<byte> bytes)
    {
        var fresh = $"{file}.{Environment.ProcessId}-{Environment.CurrentManagedThreadId}.new";
        try
        {
            using (var stream = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            File.Move(fresh, file, overwrite: true);
        }
        catch
        {
            File.Delete(fresh);
            throw;
        }
    }
}
