using System.Xml.Serialization;

namespace Korvanta.Economy.Rewards;

// The odds panel: a title, a heading for the chances and up to 16 lines.
public partial class RewardBox
{
    [XmlAttribute("LootBoxOddsTitleText")] public string LootBoxOddsTitleTextProxy { get; set; } = "";
    public string LootBoxOddsTitleText => Tevlin.Localization.GetString(LootBoxOddsTitleTextProxy);
    [XmlAttribute("LootBoxOddsChancesText")] public string LootBoxOddsChancesTextProxy { get; set; } = "";
    public string LootBoxOddsChancesText => Tevlin.Localization.GetString(LootBoxOddsChancesTextProxy);
    [XmlAttribute("LootBoxOddsItem1Text")] public string LootBoxOddsItem1TextProxy { get; set; } = "";
    public string LootBoxOddsItem1Text => Tevlin.Localization.GetString(LootBoxOddsItem1TextProxy);
    [XmlAttribute("LootBoxOddsItem2Text")] public string LootBoxOddsItem2TextProxy { get; set; } = "";
    public string LootBoxOddsItem2Text => Tevlin.Localization.GetString(LootBoxOddsItem2TextProxy);
    [XmlAttribute("LootBoxOddsItem3Text")] public string LootBoxOddsItem3TextProxy { get; set; } = "";
    public string LootBoxOddsItem3Text => Tevlin.Localization.GetString(LootBoxOddsItem3TextProxy);
    [XmlAttribute("LootBoxOddsItem4Text")] public string LootBoxOddsItem4TextProxy { get; set; } = "";
    public string LootBoxOddsItem4Text => Tevlin.Localization.GetString(LootBoxOddsItem4TextProxy);
    [XmlAttribute("LootBoxOddsItem5Text")] public string LootBoxOddsItem5TextProxy { get; set; } = "";
    public string LootBoxOddsItem5Text => Tevlin.Localization.GetString(LootBoxOddsItem5TextProxy);
    [XmlAttribute("LootBoxOddsItem6Text")] public string LootBoxOddsItem6TextProxy { get; set; } = "";
    public string LootBoxOddsItem6Text => Tevlin.Localization.GetString(LootBoxOddsItem6TextProxy);
    [XmlAttribute("LootBoxOddsItem7Text")] public string LootBoxOddsItem7TextProxy { get; set; } = "";
    public string LootBoxOddsItem7Text => Tevlin.Localization.GetString(LootBoxOddsItem7TextProxy);
    [XmlAttribute("LootBoxOddsItem8Text")] public string LootBoxOddsItem8TextProxy { get; set; } = "";
    public string LootBoxOddsItem8Text => Tevlin.Localization.GetString(LootBoxOddsItem8TextProxy);
    [XmlAttribute("LootBoxOddsItem9Text")] public string LootBoxOddsItem9TextProxy { get; set; } = "";
    public string LootBoxOddsItem9Text => Tevlin.Localization.GetString(LootBoxOddsItem9TextProxy);
    [XmlAttribute("LootBoxOddsItem10Text")] public string LootBoxOddsItem10TextProxy { get; set; } = "";
    public string LootBoxOddsItem10Text => Tevlin.Localization.GetString(LootBoxOddsItem10TextProxy);
    [XmlAttribute("LootBoxOddsItem11Text")] public string LootBoxOddsItem11TextProxy { get; set; } = "";
    public string LootBoxOddsItem11Text => Tevlin.Localization.GetString(LootBoxOddsItem11TextProxy);
    [XmlAttribute("LootBoxOddsItem12Text")] public string LootBoxOddsItem12TextProxy { get; set; } = "";
    public string LootBoxOddsItem12Text => Tevlin.Localization.GetString(LootBoxOddsItem12TextProxy);
    [XmlAttribute("LootBoxOddsItem13Text")] public string LootBoxOddsItem13TextProxy { get; set; } = "";
    public string LootBoxOddsItem13Text => Tevlin.Localization.GetString(LootBoxOddsItem13TextProxy);
    [XmlAttribute("LootBoxOddsItem14Text")] public string LootBoxOddsItem14TextProxy { get; set; } = "";
    public string LootBoxOddsItem14Text => Tevlin.Localization.GetString(LootBoxOddsItem14TextProxy);
    [XmlAttribute("LootBoxOddsItem15Text")] public string LootBoxOddsItem15TextProxy { get; set; } = "";
    public string LootBoxOddsItem15Text => Tevlin.Localization.GetString(LootBoxOddsItem15TextProxy);
    [XmlAttribute("LootBoxOddsItem16Text")] public string LootBoxOddsItem16TextProxy { get; set; } = "";
    public string LootBoxOddsItem16Text => Tevlin.Localization.GetString(LootBoxOddsItem16TextProxy);
    public SecureInt LootBoxOddsChances1 { get; set; } = new();
    public SecureInt LootBoxOddsChances2 { get; set; } = new();
    public SecureInt LootBoxOddsChances3 { get; set; } = new();
    public SecureInt LootBoxOddsChances4 { get; set; } = new();
    public SecureInt LootBoxOddsChances5 { get; set; } = new();
    public SecureInt LootBoxOddsChances6 { get; set; } = new();
    public SecureInt LootBoxOddsChances7 { get; set; } = new();
    public SecureInt LootBoxOddsChances8 { get; set; } = new();
    public SecureInt LootBoxOddsChances9 { get; set; } = new();
    public SecureInt LootBoxOddsChances10 { get; set; } = new();
    public SecureInt LootBoxOddsChances11 { get; set; } = new();
    public SecureInt LootBoxOddsChances12 { get; set; } = new();
    public SecureInt LootBoxOddsChances13 { get; set; } = new();
    public SecureInt LootBoxOddsChances14 { get; set; } = new();
    public SecureInt LootBoxOddsChances15 { get; set; } = new();
    public SecureInt LootBoxOddsChances16 { get; set; } = new();

    /// <summary>The lines of the panel up to the first empty one.</summary>
    public List<LootBoxOddsItem> GetLootBoxOddsItems()
    {
        (string Text, SecureInt Chance)[] lines =
        [
            (LootBoxOddsItem1Text, LootBoxOddsChances1),
            (LootBoxOddsItem2Text, LootBoxOddsChances2),
            (LootBoxOddsItem3Text, LootBoxOddsChances3),
            (LootBoxOddsItem4Text, LootBoxOddsChances4),
            (LootBoxOddsItem5Text, LootBoxOddsChances5),
            (LootBoxOddsItem6Text, LootBoxOddsChances6),
            (LootBoxOddsItem7Text, LootBoxOddsChances7),
            (LootBoxOddsItem8Text, LootBoxOddsChances8),
            (LootBoxOddsItem9Text, LootBoxOddsChances9),
            (LootBoxOddsItem10Text, LootBoxOddsChances10),
            (LootBoxOddsItem11Text, LootBoxOddsChances11),
            (LootBoxOddsItem12Text, LootBoxOddsChances12),
            (LootBoxOddsItem13Text, LootBoxOddsChances13),
            (LootBoxOddsItem14Text, LootBoxOddsChances14),
            (LootBoxOddsItem15Text, LootBoxOddsChances15),
            (LootBoxOddsItem16Text, LootBoxOddsChances16),
        ];
        return [.. lines.TakeWhile(line => !string.IsNullOrEmpty(line.Text)).Select(line => new LootBoxOddsItem { Text = line.Text, Chance = line.Chance })];
    }

    /// <summary>One line of the odds panel.</summary>
    public sealed class LootBoxOddsItem
    {
        public string Text { get; set; } = "";
        public SecureInt Chance { get; set; } = new();
    }
}
