using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>All payouts of the reward boxes, found by their id.</summary>
public partial class RewardBoxPayoutDataList : Serializable<RewardBoxPayoutDataList>
{
    readonly Dictionary<string, RewardBoxPayout> byId = [];

    public string Perforce { get; set; } = "";

    /// <summary>Setting them fails when two share an id.</summary>
    [XmlElement("RewardBoxPayout")]
    public RewardBoxPayout[] RewardBoxPayouts
    {
        get;
        set
        {
            field = value ?? [];
            byId.Clear();
            foreach (var payout in field) byId.Add((string?)payout.ID ?? "", payout);
        }
    } = [];

    public RewardBoxPayout? getByID(string? ID) => ID == null ? null : byId.GetValueOrDefault(ID);
}

/// <summary>One weighted pick among up to eight rewards of the same type.</summary>
public partial class RewardBoxPayout : Serializable<RewardBoxPayout>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlIgnore] public SecureString? RewardType { get; set; }
    [XmlAttribute("RewardType")] public string? RewardTypeProxy { get => RewardType; set => RewardType = value; }
    [XmlIgnore] public SecureString? TypeID1 { get; set; }
    [XmlAttribute("TypeID1")] public string? TypeID1Proxy { get => TypeID1; set => TypeID1 = value; }
    [XmlIgnore] public SecureString? TypeID2 { get; set; }
    [XmlAttribute("TypeID2")] public string? TypeID2Proxy { get => TypeID2; set => TypeID2 = value; }
    [XmlIgnore] public SecureString? TypeID3 { get; set; }
    [XmlAttribute("TypeID3")] public string? TypeID3Proxy { get => TypeID3; set => TypeID3 = value; }
    [XmlIgnore] public SecureString? TypeID4 { get; set; }
    [XmlAttribute("TypeID4")] public string? TypeID4Proxy { get => TypeID4; set => TypeID4 = value; }
    [XmlIgnore] public SecureString? TypeID5 { get; set; }
    [XmlAttribute("TypeID5")] public string? TypeID5Proxy { get => TypeID5; set => TypeID5 = value; }
    [XmlIgnore] public SecureString? TypeID6 { get; set; }
    [XmlAttribute("TypeID6")] public string? TypeID6Proxy { get => TypeID6; set => TypeID6 = value; }
    [XmlAttribute] public string TypeID7 { get; set; } = "";
    [XmlIgnore] public SecureString? TypeID8 { get; set; }
    [XmlAttribute("TypeID8")] public string? TypeID8Proxy { get => TypeID8; set => TypeID8 = value; }
    public SecureInt Count1 { get; set; } = new();
    public SecureInt Weight1 { get; set; } = new();
    public SecureInt Count2 { get; set; } = new();
    public SecureInt Weight2 { get; set; } = new();
    public SecureInt Count3 { get; set; } = new();
    public SecureInt Weight3 { get; set; } = new();
    public SecureInt Count4 { get; set; } = new();
    public SecureInt Weight4 { get; set; } = new();
    public SecureInt Count5 { get; set; } = new();
    public SecureInt Weight5 { get; set; } = new();
    public SecureInt Count6 { get; set; } = new();
    public SecureInt Weight6 { get; set; } = new();
    public SecureInt Count7 { get; set; } = new();
    public SecureInt Weight7 { get; set; } = new();
    public SecureInt Count8 { get; set; } = new();
    public SecureInt Weight8 { get; set; } = new();
}
