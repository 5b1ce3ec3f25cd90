using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>What the user has bought today and ever, for things that are rationed.</summary>
public partial class PurchaseLimit : Serializable<PurchaseLimit>
{
    public PurchaseLimitGroup MysteryBoxes { get; set; } = new();
    public PurchaseLimitGroup RewardBoxes { get; set; } = new();
    public PurchaseLimitGroup SpecialtyPacks { get; set; } = new();
    public PurchaseLimitGroup MultiDrafts { get; set; } = new();
    public PurchaseLimitGroup DraftPicks { get; set; } = new();
    public PurchaseLimitGroup PlayerPacks { get; set; } = new();
    public PurchaseLimitGroup LifetimeMysteryBoxes { get; set; } = new();
    public PurchaseLimitGroup LifetimeRewardBoxes { get; set; } = new();
    public PurchaseLimitGroup LifetimeSpecialtyPacks { get; set; } = new();
    public PurchaseLimitGroup LifetimeMultiDrafts { get; set; } = new();
    public PurchaseLimitGroup LifetimeDraftPicks { get; set; } = new();
}

/// <summary>The purchases of one kind of thing.</summary>
public partial class PurchaseLimitGroup : Serializable<PurchaseLimitGroup>
{
    [XmlElement("Items")] public List<PurchaseLimitItem> Items { get; set; } = [];

    public PurchaseLimitItem? Find(string? id) => Items.Find(item => item.ID == id);

    public int GetPurchaseCount(string? id) => Find(id)?.Count ?? 0;
}

/// <summary>How often and when last a thing was bought.</summary>
public partial class PurchaseLimitItem : Serializable<PurchaseLimitItem>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = new(value) { Description = "PurchaseLimitItem.ID" }; }
    [XmlIgnore] public SecureInt Count { get; set; } = new();
    [XmlAttribute("Count")] public int CountProxy { get => Count; set => Count = new(value) { Description = "PurchaseLimitItem.Count" }; }
    [XmlAttribute] public DateTime LastPurchased { get; set; }
}
