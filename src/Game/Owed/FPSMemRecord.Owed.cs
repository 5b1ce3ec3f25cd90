namespace Korvanta.Core;

/// <summary>Named values in the order in which they came. No name comes twice.</summary>
public sealed class FPSMemRecord
{
    readonly OrderedDictionary<string, object?> data = [];

    public void Add(string key, object? value) => data.Add(key, value);
    public void Clear() => data.Clear();
    public IEnumerable<KeyValuePair<string, object?>> Data() => data;
}
