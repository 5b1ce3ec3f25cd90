namespace Korvanta.Data;

public static partial class StorageManager
{
    public static string TemporaryCachePath => Folders.Cache;
}
