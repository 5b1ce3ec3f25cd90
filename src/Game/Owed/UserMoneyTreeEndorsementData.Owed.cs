using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>An endorsement that pays gold once a day until it expires.</summary>
public sealed class UserMoneyTreeEndorsementData : Serializable<UserMoneyTreeEndorsementData>
{
    [XmlIgnore] public SecureString? EndorsementID { get; set; }
    [XmlAttribute("EndorsementID")] public string? EndorsementIDProxy { get => EndorsementID; set => EndorsementID = value; }

    /// <summary>Below 1 there is none.</summary>
    [XmlIgnore] public SecureInt EndorsementLevel { get; set; } = 0;
    [XmlAttribute("EndorsementLevel")] public int EndorsementLevelProxy { get => EndorsementLevel; set => EndorsementLevel = value; }
    [XmlIgnore] public SecureDate EndorsementExpires { get; set; } = new();
    [XmlAttribute("EndorsementExpires")] public DateTime EndorsementExpiresProxy { get => EndorsementExpires; set => EndorsementExpires = value; }
    [XmlIgnore] public SecureDate CollectGoldAfter { get; set; } = new();
    [XmlAttribute("CollectGoldAfter")] public DateTime CollectGoldAfterProxy { get => CollectGoldAfter; set => CollectGoldAfter = value; }
    [XmlAttribute] public bool HasCollected { get; set; }
    [XmlIgnore] public SecureInt CollectedCountTotal { get; set; } = 0;
    [XmlAttribute("CollectedCountTotal")] public int CollectedCountTotalProxy { get => CollectedCountTotal; set => CollectedCountTotal = value; }
    [XmlIgnore] public SecureInt CollectedCountThisLevel { get; set; } = 0;
    [XmlAttribute("CollectedCountThisLevel")]
    public int CollectedCountThisLevelProxy { get => CollectedCountThisLevel; set => CollectedCountThisLevel = value; }
    [XmlIgnore] public SecureInt CollectedGoldTotal { get; set; } = 0;
    [XmlAttribute("CollectedGoldTotal")] public int CollectedGoldTotalProxy { get => CollectedGoldTotal; set => CollectedGoldTotal = value; }
    [XmlIgnore] public SecureInt CollectedGoldThisLevel { get; set; } = 0;
    [XmlAttribute("CollectedGoldThisLevel")] public int CollectedGoldThisLevelProxy { get => CollectedGoldThisLevel; set => CollectedGoldThisLevel = value; }
    public bool IsExpired() => EndorsementExpires < TimeManager.Now();

    /// <summary>The next one is due from midnight on.</summary>
    public void OnCollect(int gold)
    {
        CollectedCountThisLevel += 1;
        CollectedGoldThisLevel += gold;
        CollectedCountTotal += 1;
        CollectedGoldTotal += gold;
        CollectGoldAfter = GameDay.End;
    }

    public void OnUpgrade(int level, DateTime expires)
    {
        EndorsementLevel = level;
        EndorsementExpires = expires;
        CollectedCountThisLevel = 0;
        CollectedGoldThisLevel = 0;
    }

    public bool HasEndorsement() => EndorsementLevel >= 1 && !string.IsNullOrEmpty(EndorsementID);
    public bool CanCollect() => CollectGoldAfter < TimeManager.Now() && !IsExpired();
}
