using System.Xml.Serialization;

namespace Korvanta.Superstars;

public enum EStats { GamesPlayed, Wins, Losses }

/// <summary>Match counters of one superstar.</summary>
public class Stats : Serializable<Stats>
{
    public SerializableDictionary<EStats, int> Items { get; set; } = [];

    public void Set(EStats key, int value) => Items[key] = value;
    public int Get(EStats key) => Items.GetValueOrDefault(key);
    public void AddTo(EStats key, int value) => Set(key, Get(key) + value);
}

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
