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
    [Stored] public SecureString? WinsRequiredForCompletion { get; set; }

    [XmlAttribute] public bool LockoutWrestlersAfterUse { get; set; }
    [XmlAttribute] public bool SuccessfulStorylineCompletionWinsChampionship { get; set; }
    [XmlAttribute] public bool IsDefendingChampionship { get; set; }

    [Stored] public SecureString? Championship { get; set; }

    [Stored] public SecureInt? MinimumLevel { get; set; }

    [XmlAttribute] public bool DisablePayToResetWinLimit { get; set; }

    [XmlAttribute("RestrictionsDisplayText")] public string? RestrictionsDisplayTextProxy { get; set; }
    [XmlIgnore] public string? RestrictionsDisplayText => Tevlin.Localization.GetString(RestrictionsDisplayTextProxy!);

    [XmlAttribute] public bool LimitedTimeStoryDisableReplay { get; set; }
}
