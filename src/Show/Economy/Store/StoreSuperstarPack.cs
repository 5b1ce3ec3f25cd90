using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>An offer on a store card: a pack for real money or a reward box for game currency, often for a while only.</summary>
public partial class StoreSuperstarPack : Serializable<StoreSuperstarPack>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlIgnore] public SecureString? SpecialtyPackRefenceID { get; set; }
    [XmlAttribute("SpecialtyPackRefenceID")]
    public string? SpecialtyPackRefenceIDProxy { get => SpecialtyPackRefenceID; set => SpecialtyPackRefenceID = value; }
    [XmlIgnore] public SecureString? RewardBoxRefenceID { get; set; }
    [XmlAttribute("RewardBoxRefenceID")] public string? RewardBoxRefenceIDProxy { get => RewardBoxRefenceID; set => RewardBoxRefenceID = value; }

    /// <summary>The chapter, from 1, whose storyline sets the offer off.</summary>
    [XmlIgnore] public SecureInt ChapterID { get; set; } = new();
    [XmlAttribute("ChapterID")] public int ChapterIDProxy { get => ChapterID; set => ChapterID = value; }

    /// <summary>The storyline, from 1, within the chapter.</summary>
    [XmlIgnore] public SecureInt StorylineID { get; set; } = new();
    [XmlAttribute("StorylineID")] public int StorylineIDProxy { get => StorylineID; set => StorylineID = value; }

    /// <summary>Minutes that the offer stays.</summary>
    [XmlIgnore] public SecureInt Time { get; set; } = new();
    [XmlAttribute("Time")] public int TimeProxy { get => Time; set => Time = value; }
    [XmlAttribute] public bool FirstTimeOnly { get; set; }
    [XmlAttribute] public EStoreHeaderType StoreHeaderType { get; set; }
    [XmlAttribute] public string ExclusiveSuperstarID1 { get; set; } = "";
    [XmlAttribute] public string ExclusiveSuperstarID2 { get; set; } = "";
    [XmlAttribute] public string ExclusiveSuperstarID3 { get; set; } = "";
    [XmlAttribute] public string BestNonSuperstarItemRewardType { get; set; } = "";
    [XmlAttribute] public string BestNonSuperstarItemTypeID { get; set; } = "";
    [XmlAttribute("BestNonSuperstarItemCount")] public string BestNonSuperstarCountProxy { get; set; } = "";
    [XmlElement("RewardBoxPayoutIDs")] public List<string> RewardBoxPayoutIDs { get; set; } = [];

    /// <summary>The end of the user's own timer for this offer.</summary>
    [XmlIgnore] public DateTime TempUserEndDate { get; set; }

    [XmlIgnore]
    public int BestNonSuperstarCount
    {
        get => CountText.Read(BestNonSuperstarCountProxy);
        set => BestNonSuperstarCountProxy = CountText.Write(value);
    }

    public int GetChapterIndex() => Math.Max(0, ChapterID - 1);

    public int GetStorylineIndex() => Math.Max(0, StorylineID - 1);
}
