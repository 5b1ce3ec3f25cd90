using System.Xml.Serialization;

namespace Korvanta.Data;

public sealed partial class MiscUserData
{
    [XmlIgnore] public bool bNeedToUpdateUserGamesList { get; set; }
    public bool HasRatedAppEver => !string.IsNullOrEmpty(FirstRatedAppVersion);
    public int GetCVAsWatchedToday(VideoRewardType rewardType) => Claims(rewardType)?.CVAsWatchedToday ?? 0;
}
