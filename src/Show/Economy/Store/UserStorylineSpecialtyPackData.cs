using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>The user's timed offers and when new ones were last seen.</summary>
public partial class UserStorylineSpecialtyPackData : Serializable<UserStorylineSpecialtyPackData>, IManagedData
{
    public DateTime LastSeenExclusives { get; set; }
    public DateTime LastAddedExclusive { get; set; }
    [XmlElement("UserStorylineSpecialtyPacks")] public List<UserStoreSuperstarPack> UserStorylineSpecialtyPacks { get; set; } = [];
    [XmlIgnore] public ManagedData Managed { get; } = new();

    public bool IsDirty() => Managed.IsDirty();

    public void ClearDirty() => Managed.SetDirty(false);
}

/// <summary>One timed offer of the user. It stays in the list when its time is over.</summary>
public partial class UserStoreSuperstarPack : Serializable<UserStoreSuperstarPack>
{
    [Stored] public SecureString? ID { get; set; }
    [Stored] public SecureString? CampaignID { get; set; }
    [Stored] public SecureDate EndDate { get; set; } = new();
    [XmlAttribute] public bool DidShowUpsellDialog { get; set; }
}
