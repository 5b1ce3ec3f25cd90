using System.Diagnostics.CodeAnalysis;

namespace Korvanta.Data;

public static class SerializableDictionaryUtils
{
    public static TValue? GetValueOrDefault<TKey, TValue>(this SerializableDictionary<TKey, TValue> dictionary, TKey? key) where TKey : notnull =>
        dictionary.GetValueOr(key, default);
}
