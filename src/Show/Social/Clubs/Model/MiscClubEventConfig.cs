using System.Xml.Serialization;

namespace Korvanta.Social;

public partial class MiscClubEventConfig : Serializable<MiscClubEventConfig>
{
    [XmlIgnore] public SecureLong? UserLevelRewardsExpirationTimeInSeconds { get; set; }
    [XmlAttribute("UserLevelRewardsExpirationTimeInSeconds")]
    public long UserLevelRewardsExpirationTimeInSecondsProxy
    {
        get => UserLevelRewardsExpirationTimeInSeconds;
        set => UserLevelRewardsExpirationTimeInSeconds = value;
    }
}
