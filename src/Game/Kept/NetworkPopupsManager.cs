namespace Korvanta.GameServer;

public static partial class NetworkPopupsManager
{
    public static void ShowBadConnectionRestart() { }
}
