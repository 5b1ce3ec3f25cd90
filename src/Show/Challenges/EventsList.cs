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
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlElement("EventDefinition")] public EventDefinition[] Items { get; set => field = value ?? []; } = [];
}
