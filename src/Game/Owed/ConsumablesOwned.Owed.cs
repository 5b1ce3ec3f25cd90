using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>How many single-use items the user has. Two older forms are read and turned into the present one.</summary>
public class ConsumablesOwned : Serializable<ConsumablesOwned>
{
    /// <summary>Nobody comes by more of one kind in fair play.</summary>
    const int Plausible = 10_000;

    /// <summary>The oldest form: one element for each item.</summary>
    [XmlElement("Consumable")] public List<Consumable> Items { get; set; } = [];

    /// <summary>The second form: plain counts.</summary>
    public SerializableDictionary<string, int> ConsumableCounts { get; set; } = [];

    public SerializableDictionary<string, SecureInt> ConsumableOwned { get; set; } = [];

    public int HowManyOwned(string category) => ConsumableOwned.GetValueOrDefault(category);

    public void Add(string category, int count)
    {
        if (ConsumableOwned.ContainsKey(category) || Consumable.IsValidCategory(category)) Set(category, HowManyOwned(category) + count);
    }

    /// <summary>False when there are not enough; then none is taken.</summary>
    public bool Use(string category, int count)
    {
        var owned = HowManyOwned(category);
        if (owned > Plausible && User is { FlaggedAsCheater: false } user)
            Persistence.User.MarkAsCheater(user, $"Has {owned} of {category}, more than {Plausible}", null);
        if (!ConsumableOwned.ContainsKey(category) || count > owned) return false;
        if (count == owned) ConsumableOwned.Remove(category);
        else Set(category, owned - count);
        return true;
    }

    public override void PostDeserializationAction()
    {
        foreach (var item in Items) Add(item.Category, 1);
        foreach (var (category, count) in ConsumableCounts) Set(category, HowManyOwned(category) + count);
        Items.Clear();
        ConsumableCounts.Clear();
    }

    void Set(string category, int count) => ConsumableOwned[category] = new(count) { Description = "ConsumableOwned" };
}
