namespace Korvanta.Data;

public static partial class SecurePlayerPrefs
{
    public static void DeleteKeyOld(string key)
    {
        if (HasKey(key)) Preferences.Delete(EncryptOld(key));
    }

    public static int GetInt(string key, int defaultValue = 0) => int.TryParse(GetStringOld(key), out var value) ? value : defaultValue;
    public static float GetFloat(string key, float defaultValue = 0) => float.TryParse(GetStringOld(key), out var value) ? value : defaultValue;

    /// <summary>The plain preferences go too.</summary>
    public static void DeleteAll() => Preferences.DeleteAll();
}
