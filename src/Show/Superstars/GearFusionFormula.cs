using System.Xml.Serialization;

namespace Korvanta.Superstars;

/// <summary>A recipe: up to six kinds of gear and a price make one better item.</summary>
public class GearFusionFormula : Serializable<GearFusionFormula>
{
    /// <summary>What a fusion costs when its recipe names no price.</summary>
    const int DefaultHardCurrencyPrice = 10000;

    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlIgnore] public SecureString? GearFinalItemID { get; set; }
    [XmlIgnore] public SecureString? Gear1ID { get; set; }
    [XmlIgnore] public SecureInt? Gear1QuantityNeeded { get; set; }
    [XmlIgnore] public SecureString? Gear2ID { get; set; }
    [XmlIgnore] public SecureInt? Gear2QuantityNeeded { get; set; }
    [XmlIgnore] public SecureString? Gear3ID { get; set; }
    [XmlIgnore] public SecureInt? Gear3QuantityNeeded { get; set; }
    [XmlIgnore] public SecureString? Gear4ID { get; set; }
    [XmlIgnore] public SecureInt? Gear4QuantityNeeded { get; set; }
    [XmlIgnore] public SecureString? Gear5ID { get; set; }
    [XmlIgnore] public SecureInt? Gear5QuantityNeeded { get; set; }
    [XmlIgnore] public SecureString? Gear6ID { get; set; }
    [XmlIgnore] public SecureInt? Gear6QuantityNeeded { get; set; }
    [XmlElement("PriceObjectCurrency")] public PriceObjectCurrency? CurrencyPriceObject { get; set; }

    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlAttribute("GearFinalItemID")] public string? GearFinalItemIDProxy { get => GearFinalItemID; set => GearFinalItemID = value; }
    [XmlAttribute("Gear1ID")] public string? Gear1IDProxy { get => Gear1ID; set => Gear1ID = value; }
    [XmlAttribute("Gear1QuantityNeeded")]
    public int Gear1QuantityNeededProxy
    {
        get => Gear1QuantityNeeded;
        set => Gear1QuantityNeeded = new(value) { Description = "GearFusion.Gear1QuantityNeeded" };
    }
    [XmlAttribute("Gear2ID")] public string? Gear2IDProxy { get => Gear2ID; set => Gear2ID = value; }
    [XmlAttribute("Gear2QuantityNeeded")]
    public int Gear2QuantityNeededProxy
    {
        get => Gear2QuantityNeeded;
        set => Gear2QuantityNeeded = new(value) { Description = "GearFusion.Gear2QuantityNeeded" };
    }
    [XmlAttribute("Gear3ID")] public string? Gear3IDProxy { get => Gear3ID; set => Gear3ID = value; }
    [XmlAttribute("Gear3QuantityNeeded")]
    public int Gear3QuantityNeededProxy
    {
        get => Gear3QuantityNeeded;
        set => Gear3QuantityNeeded = new(value) { Description = "GearFusion.Gear3QuantityNeeded" };
    }
    [XmlAttribute("Gear4ID")] public string? Gear4IDProxy { get => Gear4ID; set => Gear4ID = value; }
    [XmlAttribute("Gear4QuantityNeeded")]
    public int Gear4QuantityNeededProxy
    {
        get => Gear4QuantityNeeded;
        set => Gear4QuantityNeeded = new(value) { Description = "GearFusion.Gear4QuantityNeeded" };
    }
    [XmlAttribute("Gear5ID")] public string? Gear5IDProxy { get => Gear5ID; set => Gear5ID = value; }
    [XmlAttribute("Gear5QuantityNeeded")]
    public int Gear5QuantityNeededProxy
    {
        get => Gear5QuantityNeeded;
        set => Gear5QuantityNeeded = new(value) { Description = "GearFusion.Gear5QuantityNeeded" };
    }
    [XmlAttribute("Gear6ID")] public string? Gear6IDProxy { get => Gear6ID; set => Gear6ID = value; }
    [XmlAttribute("Gear6QuantityNeeded")]
    public int Gear6QuantityNeededProxy
    {
        get => Gear6QuantityNeeded;
        set => Gear6QuantityNeeded = new(value) { Description = "GearFusion.Gear6QuantityNeeded" };
    }

    /// <summary>The used slots in order: gear id and how many of it one fusion takes.</summary>
    [XmlIgnore]
    public IEnumerable<(string ID, int Quantity)> Ingredients =>
        Slots.Where(slot => slot.ID != null).Select(slot => (slot.ID!, slot.Quantity));

    /// <summary>Currency and amount of one fusion. Sale and backup prices don't apply.</summary>
    [XmlIgnore]
    public (string Type, int Amount) Price =>
        CurrencyPriceObject == null ? (ECurrencyType.HARD, DefaultHardCurrencyPrice) : (CurrencyPriceObject.Type!, CurrencyPriceObject.Cost);

    public bool IsGearItemUsedInFormula(string gearId) => Ingredients.Any(ingredient => ingredient.ID == gearId);

    /// <summary>The inventory (gear id to count) holds every ingredient. The price is another question.</summary>
    public bool HasIngredients(IReadOnlyDictionary<string, long> inventory) =>
        Ingredients.All(ingredient => inventory.GetValueOrDefault(ingredient.ID) >= ingredient.Quantity);

    (string? ID, int Quantity)[] Slots =>
    [
        (Gear1IDProxy, Gear1QuantityNeededProxy),
        (Gear2IDProxy, Gear2QuantityNeededProxy),
        (Gear3IDProxy, Gear3QuantityNeededProxy),
        (Gear4IDProxy, Gear4QuantityNeededProxy),
        (Gear5IDProxy, Gear5QuantityNeededProxy),
        (Gear6IDProxy, Gear6QuantityNeededProxy)
    ];
}
