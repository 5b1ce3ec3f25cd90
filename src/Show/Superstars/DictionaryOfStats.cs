namespace Korvanta.Superstars;

/// <summary>Match counters by superstar id.</summary>
public class DictionaryOfStats : Serializable<DictionaryOfStats>
{
    public SerializableDictionary<string, Stats> Items { get; set; } = [];

    public void Set(string key, EStats statKey, int statValue)
    {
        if (!Items.TryGetValue(key, out var stats)) Items.Add(key, stats = new Stats());
        stats.Set(statKey, statValue);
    }

    public int Get(string key, EStats statKey) => Items.TryGetValue(key, out var stats) ? stats.Get(statKey) : 0;
    public void AddTo(string key, EStats statKey, int valueToAdd) => Set(key, statKey, Get(key, statKey) + valueToAdd);
}
