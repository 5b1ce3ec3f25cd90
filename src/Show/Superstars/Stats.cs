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
