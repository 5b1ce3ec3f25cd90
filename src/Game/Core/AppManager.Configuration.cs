namespace Korvanta.Core;

// The tables of the remote configuration, one for each file. They stay until the next load replaces them.
public sealed partial class AppManager
{
    public Configuration Configuration { get; internal set; } = null!;
    public PlayerDataList PlayerDataList { get; internal set; } = null!;
    public MoveDataList MoveDataList { get; internal set; } = null!;
    public CampaignDataList CampaignDataList { get; internal set; } = null!;
    public StorylinesDataList StorylinesDataList { get; internal set; } = null!;
    public RewardBoxDataList RewardBoxDataList { get; internal set; } = null!;
    public ShardCosts ShardCosts { get; internal set; } = null!;
    public RewardBoxPayoutDataList RewardBoxPayoutDataList { get; internal set; } = null!;
    public HardCurrencyPacks HardCurrencyPacks { get; internal set; } = null!;
    public SpecialtyPacks SpecialtyPacks { get; internal set; } = null!;
    public StorylineRewardDataList StorylineRewardDataList { get; internal set; } = null!;
    public RandomSuperstarShardsDataList RandomSuperstarShardsDataList { get; internal set; } = null!;
    public GearFusionData GearFusionDataList { get; internal set; } = null!;
    public StoreSuperstarPacksTriggeredBySuperstarUnlocks StoreSuperstarPacksTriggeredBySuperstarUnlocks { get; internal set; } = null!;
    public NicknameData NicknameData { get; internal set; } = null!;
    public CommonGearList CommonGearList { get; internal set; } = null!;
    public BadWords BadWords { get; internal set; } = null!;
    public AssetVersions AssetVersions { get; internal set; } = null!;
}
