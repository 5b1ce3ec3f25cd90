using System.Xml.Serialization;

namespace Korvanta.Analytics;

public enum EABTestGroup { None, Test, Test2, Test3, Test4, Test5, Test6, Test7, Test8, Control, NotInvolved }

/// <summary>An experiment: how its groups are weighted and what each multiplies.</summary>
public sealed partial class ABTest : Serializable<ABTest>
{
    [XmlAttribute] public bool Active { get; set; }
    [XmlAttribute] public int TestID { get; set; }
    [XmlAttribute] public string? ExperimentName { get; set; }
    [XmlAttribute] public bool ForceGroup { get; set; }
    [XmlAttribute] public int WeightTestGroup { get; set; }
    [XmlAttribute] public int WeightTest2Group { get; set; }
    [XmlAttribute] public int WeightTest3Group { get; set; }
    [XmlAttribute] public int WeightTest4Group { get; set; }
    [XmlAttribute] public int WeightTest5Group { get; set; }
    [XmlAttribute] public int WeightTest6Group { get; set; }
    [XmlAttribute] public int WeightTest7Group { get; set; }
    [XmlAttribute] public int WeightTest8Group { get; set; }
    [XmlAttribute] public int WeightControlGroup { get; set; }
    [XmlAttribute] public int WeightNotInvolvedGroup { get; set; }
    [XmlIgnore] public SecureFloat? Test1Multiplier { get; set; }
    [XmlAttribute("Test1Multiplier")] public float Test1MultiplierProxy { get => Test1Multiplier; set => Test1Multiplier = value; }
    [XmlIgnore] public SecureFloat? Test2Multiplier { get; set; }
    [XmlAttribute("Test2Multiplier")] public float Test2MultiplierProxy { get => Test2Multiplier; set => Test2Multiplier = value; }
    [XmlIgnore] public SecureFloat? Test3Multiplier { get; set; }
    [XmlAttribute("Test3Multiplier")] public float Test3MultiplierProxy { get => Test3Multiplier; set => Test3Multiplier = value; }
    [XmlIgnore] public SecureFloat? Test4Multiplier { get; set; }
    [XmlAttribute("Test4Multiplier")] public float Test4MultiplierProxy { get => Test4Multiplier; set => Test4Multiplier = value; }
    [XmlIgnore] public SecureFloat? Test5Multiplier { get; set; }
    [XmlAttribute("Test5Multiplier")] public float Test5MultiplierProxy { get => Test5Multiplier; set => Test5Multiplier = value; }
    [XmlIgnore] public SecureFloat? Test6Multiplier { get; set; }
    [XmlAttribute("Test6Multiplier")] public float Test6MultiplierProxy { get => Test6Multiplier; set => Test6Multiplier = value; }
    [XmlIgnore] public SecureFloat? Test7Multiplier { get; set; }
    [XmlAttribute("Test7Multiplier")] public float Test7MultiplierProxy { get => Test7Multiplier; set => Test7Multiplier = value; }
    [XmlIgnore] public SecureFloat? Test8Multiplier { get; set; }
    [XmlAttribute("Test8Multiplier")] public float Test8MultiplierProxy { get => Test8Multiplier; set => Test8Multiplier = value; }
    [XmlIgnore] public SecureInt? MinChapter { get; set; }
    [XmlAttribute("MinChapter")] public int MinChapterProxy { get => MinChapter; set => MinChapter = value; }
    [XmlIgnore] public SecureInt? MaxChapter { get; set; }
    [XmlAttribute("MaxChapter")] public int MaxChapterProxy { get => MaxChapter; set => MaxChapter = value; }
}

public sealed partial class ABTests : Serializable<ABTests>
{
    [XmlElement("ABTest")] public List<ABTest> Items { get; set; } = [];
}

/// <summary>The player's group in each experiment, by the experiment's number.</summary>
public sealed partial class UserABTestGroups : Serializable<UserABTestGroups>
{
    public SerializableDictionary<int, EABTestGroup> Items { get; set; } = [];
}
