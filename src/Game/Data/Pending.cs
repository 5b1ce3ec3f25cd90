// Members that other records ask for. A line goes when the real member is there.
namespace Korvanta.Data
{
    public sealed partial class UserData
    {
        public bool ShouldSkipLearnToPlayFromABTest() => false;
    }
}

namespace Korvanta.Modes.Battles
{
    public partial class UserTowerBattleData
    {
        public float GetCurrentTowerBattleBoostMultiplier() => 1;
    }
}
