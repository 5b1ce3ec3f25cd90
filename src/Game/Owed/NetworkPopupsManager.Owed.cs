using static Korvanta.Tevlin.Localization;

namespace Korvanta.GameServer;

public static partial class NetworkPopupsManager
{
    public static void ShowBadConnectionRestart() { }

    public static void ShowNicknameNotFound(string nickname) =>
        ShowMessage(GetString("User Not Found"), GetStringFormat("Could not find user with nickname {0} ", nickname));

    public static void ShowEmailNotFound(string email) =>
        ShowMessage(GetString("User Not Found"), GetStringFormat("Could not find user with Email {0} ", email));
}
