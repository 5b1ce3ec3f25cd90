using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

/// <summary>The gifts that await a user who comes back after some days.</summary>
public partial class LoginGiftingConfig : Serializable<LoginGiftingConfig>
{
    [XmlElement("LoginGiftingData")] public List<LoginGiftingData> LoginGiftingObjects { get; set; } = [];

    /// <summary>The gift for the longest absence that has been reached.</summary>
    public LoginGiftingData? GetGiftForUserByLoginCountAndSpendingBucket(int days, int spendingBucket) => LoginGiftingObjects
        .Where(gift => gift.DaysSinceLastLogin <= days && spendingBucket >= gift.MinGeneralSpenderBucket && spendingBucket <= gift.MaxGeneralSpenderBucket)
        .MaxBy(gift => gift.DaysSinceLastLogin);
}

/// <summary>One welcome-back gift: after how many days, for which spenders, which box.</summary>
public partial class LoginGiftingData : Serializable<LoginGiftingData>
{
    [XmlAttribute] public bool Active { get; set; }
    [XmlAttribute] public string ID { get; set; } = "";
    [XmlAttribute] public int MinGeneralSpenderBucket { get; set; }
    [XmlAttribute] public int MaxGeneralSpenderBucket { get; set; }
    [XmlAttribute] public int DaysSinceLastLogin { get; set; }
    [Stored] public SecureString? RewardBoxID { get; set; }
}
