using System.Xml.Serialization;

namespace Korvanta.Match.Sim;

public static class ModifierType
{
    public const string StandardAdditive = "StandardAdditive";
}

/// <summary>An effect that a side can have in force for a few moves.</summary>
public class Modifier : Serializable<Modifier>
{
    [XmlIgnore] public SecureString? ID { get; set; }
    [XmlAttribute] public string? Name { get; set; }
    [XmlAttribute] public string? Description { get; set; }
    [XmlIgnore] public SecureString? Type { get; set; }

    /// <summary>Applies to basic attacks, despite its name.</summary>
    [XmlAttribute] public bool AffectStage1 { get; set; }
    [XmlAttribute] public bool AffectStage3 { get; set; }
    [XmlAttribute] public bool AffectStage4 { get; set; }
    [XmlIgnore] public SecureInt? DamageLevelDelta { get; set; }
    [XmlIgnore] public SecureInt? MissLevelDelta { get; set; }

    /// <summary>How many moves it lasts; <see cref="InGameLength"/> counts down.</summary>
    [XmlIgnore] public SecureInt? Length { get; set; }
    [XmlIgnore] public int InGameLength { get; set; }

    [XmlIgnore] public string NameProxy => Tevlin.Localization.GetString(Name ?? "");
    [XmlIgnore] public string DescriptionProxy => Tevlin.Localization.GetString(Description ?? "");
    [XmlAttribute("ID")] public string? IDProxy { get => ID; set => ID = value; }
    [XmlAttribute("Type")] public string? TypeProxy { get => Type; set => Type = value; }
    [XmlAttribute("DamageLevelDelta")] public int DamageLevelDeltaProxy { get => DamageLevelDelta; set => DamageLevelDelta = value; }
    [XmlAttribute("MissLevelDelta")] public int MissLevelDeltaProxy { get => MissLevelDelta; set => MissLevelDelta = value; }
    [XmlAttribute("Length")] public int LengthProxy { get => Length; set => Length = value; }

    /// <summary>What it is called when this superstar has it.</summary>
    public string NameFor(PlayerData? star) => star?.GetOverrideNameForModifierID(IDProxy ?? "") is { Length: > 0 } own ? own : NameProxy;

    public bool IsActiveForStage(int iStage) => iStage switch
    {
        >= 1 and <= 3 => AffectStage3,
        4 => AffectStage4,
        _ => AffectStage1
    };
}

[XmlType("Modifiers")]
public class ModifiersData : Serializable<ModifiersData>
{
    [XmlElement("Modifier")] public List<Modifier> Modifiers { get; set; } = [];

    public Modifier? GetModifierByID(string? id) => Modifiers.Find(modifier => modifier.IDProxy == id);
}
