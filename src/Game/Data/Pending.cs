// Members that other records ask for. A line goes when the real member is there.
namespace Korvanta.Data
{
    public sealed partial class UserData
    {
        public bool ShouldSkipLearnToPlayFromABTest() => false;
        public static List<string> DefaultUserAttributes => [];
        public List<GameServer.UserAttribute> ToAttributes(List<string> attributeNames) => [];
        public bool FromAttributes(List<GameServer.UserAttribute>? userAttributes) => true;
    }
}

namespace Korvanta.Modes.Battles
{
    public partial class UserTowerBattleData
    {
        public float GetCurrentTowerBattleBoostMultiplier() => 1;
    }
}

namespace Korvanta.Core
{
    public sealed partial class AppManager
    {
        public bool ShouldDeleteAppleSession { get; set; }
        public void Reboot() { }
    }
}
