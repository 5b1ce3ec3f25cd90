using System.Xml.Serialization;

namespace Korvanta.Modes.Story;

/// <summary>The settings of a storyline.</summary>
public partial class StorylineConfig : Serializable<StorylineConfig>
{
    [XmlAttribute("TitleText")] public string? TitleTextProxy { get; set; }
    [XmlIgnore] public string? TitleText => Tevlin.Localization.GetString(TitleTextProxy!);

    [XmlAttribute("IntroText")] public string? IntroTextProxy { get; set; }
    [XmlIgnore] public string? IntroText => Tevlin.Localization.GetString(IntroTextProxy!);

    /// <summary>"All", or the number of won segments that complete the storyline.</summary>
    [XmlIgnore] public SecureString? WinsRequiredForCompletion { get; set; }
    [XmlAttribute("WinsRequiredForCompletion")]
    public string? WinsRequiredForCompletionProxy { get => WinsRequiredForCompletion; set => WinsRequiredForCompletion = value; }

    [XmlAttribute] public bool LockoutWrestlersAfterUse { get; set; }
    [XmlAttribute] public bool SuccessfulStorylineCompletionWinsChampionship { get; set; }
    [XmlAttribute] public bool IsDefendingChampionship { get; set; }

    [XmlIgnore] public SecureString? Championship { get; set; }
    [XmlAttribute("Championship")] public string? ChampionshipProxy { get => Championship; set => Championship = value; }

    [XmlIgnore] public SecureInt? MinimumLevel { get; set; }
    [XmlAttribute("MinimumLevel")] public int MinimumLevelProxy { get => MinimumLevel; set => MinimumLevel = value; }

    [XmlAttribute] public bool DisablePayToResetWinLimit { get; set; }

    [XmlAttribute("RestrictionsDisplayText")] public string? RestrictionsDisplayTextProxy { get; set; }
    [XmlIgnore] public string? RestrictionsDisplayText => Tevlin.Localization.GetString(RestrictionsDisplayTextProxy!);

    [XmlAttribute] public bool LimitedTimeStoryDisableReplay { get; set; }
}
