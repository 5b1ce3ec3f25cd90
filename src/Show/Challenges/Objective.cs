using System.Xml.Serialization;

namespace Korvanta.Challenges;

/// <summary>A small task of the day and the boxes it pays.</summary>
public partial class Objective : Serializable<Objective>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlIgnore] public SecureString? Type { get; set; }
    [XmlAttribute("Type")] public string? TypeProxy { get => Type; set => Type = value; }
    [XmlAttribute("Name")] public string NameProxy { get; set; } = "";
    public string Name => Tevlin.Localization.GetString(NameProxy);
    [XmlAttribute("Description")] public string DescriptionProxy { get; set; } = "";
    public string Description => Tevlin.Localization.GetString(DescriptionProxy);
    [XmlIgnore] public SecureInt CompleteCount { get; set; } = new();
    [XmlAttribute("CompleteCount")]
    public int CompleteCountProxy { get => CompleteCount; set => CompleteCount = new(value) { Description = "Objective.CompleteCount" }; }
    [XmlAttribute] public bool Active { get; set; }
    [XmlIgnore] public DateTime StartDate { get; set; }
    [XmlAttribute("StartDate")] public string StartDateProxy { get => DateText.Write(StartDate); set => StartDate = DateText.Read(value, StartDate); }
    [XmlIgnore] public DateTime EndDate { get; set; }
    [XmlAttribute("EndDate")] public string EndDateProxy { get => DateText.Write(EndDate); set => EndDate = DateText.Read(value, EndDate); }
    [XmlAttribute] public int MinLevel { get; set; }
    [XmlAttribute] public int MaxLevel { get; set; }
    [XmlIgnore] public SecureString? GoButtonMenuLink { get; set; }
    [XmlAttribute("GoButtonMenuLink")] public string? GoButtonMenuLinkProxy { get => GoButtonMenuLink; set => GoButtonMenuLink = value; }
    [XmlAttribute] public bool CountTowardCompleteAll { get; set; }
    [XmlElement("ObjectiveRewardBox")] public ObjectiveRewardBox[] ObjectiveRewardBoxes { get; set => field = value ?? []; } = [];
}
