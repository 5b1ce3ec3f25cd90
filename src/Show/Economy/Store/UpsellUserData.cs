using System.Xml.Serialization;

namespace Korvanta.Economy.Store;

/// <summary>The offers that the user waved away today.</summary>
public partial class UpsellUserData : Serializable<UpsellUserData>
{
    [XmlElement("DismissedUpsellItems")] public List<UpsellItemType> DismissedUpsellItems { get; set; } = [];

    public void ResetDailyDismissedUpsellItems() => DismissedUpsellItems.Clear();
}
