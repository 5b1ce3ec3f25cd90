using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>A reward box in the store with the prizes that its card shows.</summary>
public partial class StoreRewardBox : Serializable<StoreRewardBox>
{
    [Stored] public SecureString? RewardBoxID { get; set; }
    [XmlAttribute] public string ExclusiveSuperstarID1 { get; set; } = "";
    [XmlAttribute] public string ExclusiveSuperstarID2 { get; set; } = "";
    [XmlAttribute] public string ExclusiveSuperstarID3 { get; set; } = "";
    [XmlAttribute] public EStoreHeaderType StoreHeaderType { get; set; }
    [XmlAttribute] public string BestNonSuperstarItemRewardType { get; set; } = "";
    [XmlAttribute] public string BestNonSuperstarItemTypeID { get; set; } = "";
    [XmlAttribute("BestNonSuperstarItemCount")] public string BestNonSuperstarItemCountProxy { get; set; } = "";

    [XmlIgnore]
    public int BestNonSuperstarItemCount
    {
        get => CountText.Read(BestNonSuperstarItemCountProxy);
        set => BestNonSuperstarItemCountProxy = CountText.Write(value);
    }
}

/// <summary>Reward boxes that upsells may offer.</summary>
public partial class StoreRewardBoxes : Serializable<StoreRewardBoxes>
{
    [XmlElement("StoreRewardBox")] public StoreRewardBox[] Items { get; set => field = value ?? []; } = [];
}
