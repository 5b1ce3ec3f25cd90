// Members that other records ask for. A line goes when the real member is there.
namespace Korvanta.Modes.Battles
{
    public partial class GameMetaData
    {
        public bool YourTurnGame() => !Complete && UserNextTurnID == AppManager.Instance.UserData.ID;
        public bool TheirTurnGame() => !Complete && UserNextTurnID != AppManager.Instance.UserData.ID;
    }
}

namespace Korvanta.GameActions
{
    public static partial class UserActions
    {
        /// <summary>Tells the server which news this player gets.</summary>
        public static void SetTopics() { }
    }
}
