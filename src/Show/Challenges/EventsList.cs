using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>The schedule of all events, in groups.</summary>
public partial class EventsList : Serializable<EventsList>
{
    [XmlElement("Events")] public Events[] Items { get; set => field = value ?? []; } = [];
}

/// <summary>A group of events that follow one another.</summary>
public partial class Events : Serializable<Events>
{
    [Stored] public SecureString? ID { get; set; }
    [XmlElement("EventDefinition")] public EventDefinition[] Items { get; set => field = value ?? []; } = [];
}
