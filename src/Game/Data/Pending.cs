// Members that other records ask for. A line goes when the real member is there.
namespace Korvanta.Modes.Battles
{
    public partial class GameMetaData
    {
        public bool YourTurnGame() => !Complete && UserNextTurnID == AppManager.Instance.UserData.ID;
        public bool TheirTurnGame() => !Complete && UserNextTurnID != AppManager.Instance.UserData.ID;
    }
}
