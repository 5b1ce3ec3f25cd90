using System.Xml.Serialization;

namespace Korvanta.Services;

public sealed class LocalNotificationConfig : Serializable<LocalNotificationConfig>
{
    public LocalNotificationScheduler? LocalNotificationScheduler { get; set; }

    [XmlElement("LocalNotificationCreationData")]
    public LocalNotificationCreationData[]? LocalNotificationCreationObjects { get; set; }

    [XmlElement("LocalNotificationSpenderCreationData")]
    public LocalNotificationSpenderCreationData[]? LocalNotificationSpenderCreationObjects { get; set; }

    [XmlElement("LocalNotificationGiftingCreationData")]
    public LocalNotificationGiftingCreationData[]? LocalNotificationGiftingCreationObjects { get; set; }
}
