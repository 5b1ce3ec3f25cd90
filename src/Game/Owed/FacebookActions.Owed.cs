using Korvanta.GameServer;
using static Korvanta.Tevlin.Localization;

namespace Korvanta.GameActions;

public static partial class FacebookActions
{
    /// <summary>A battle against a friend, if he plays.</summary>
    public static void ChallengeByFacebookId(UIScreen parent, string facebookId, string name, Action<PvPBattleData?>? callback, Action? failureCallback)
    {
        var friend = new UserData();
        Persistence.User.FindByFacebookId(friend, facebookId, GameData.UserAttributesForPvPBattle, isFound =>
        {
            friend.FacebookName = Cut(name);
            GameActions.Challenge(isFound, friend,
                () => ShellManager.ShowErrorMessageDialog(parent, GetString("Could not find {0}").Replace("{0}", name), failureCallback),
                battle => { if (battle != null) callback?.Invoke(battle); });
        });
    }
}
