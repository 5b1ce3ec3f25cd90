// Members that other records ask for. A line goes when the real member is there.
namespace Korvanta.Data
{
    public sealed partial class UserData
    {
        public RosterData? RosterData { get; set; }
        public InactivePlayers InactivePlayers { get; set; } = new();
        public UserProgressionData UserProgressionData { get; set; } = new();
        public UserTowerBattleData UserTowerBattleData { get; set; } = new();
        public bool ShouldSkipLearnToPlayFromABTest() => false;
    }
}

namespace Korvanta.Core
{
    public sealed partial class AppManager
    {
        public PlayerDataList PlayerDataList { get; internal set; } = new();
        public CommonGearList CommonGearList { get; internal set; } = new();
    }
}

namespace Korvanta.Modes.Battles
{
    public partial class UserTowerBattleData
    {
        public float GetCurrentTowerBattleBoostMultiplier() => 1;
    }
}
