namespace Korvanta.Social;

public partial class MiscClubEventConfig : Serializable<MiscClubEventConfig>
{
    [Stored] public SecureLong? UserLevelRewardsExpirationTimeInSeconds { get; set; }
}
