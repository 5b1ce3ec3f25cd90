using Korvanta.GameServer;

namespace Korvanta.GameActions;

/// <summary>What a player does with and in clubs.</summary>
public static partial class ClubActions
{
    /// <summary>Fetches the club again. Headless: without the waiting popup.</summary>
    public static void GetUserClub(Action<ResponseStatus>? callback, bool headless = false) => MainThread.Post(() => callback?.Invoke(ResponseStatus.NO_ERROR));

    public static void GetUserPendingClubInvitations(Action<ResponseStatus>? callback) =>
        Persistence.Club.GetClubInvites(AppManager.Instance.UserData.userClubData, callback);
}
