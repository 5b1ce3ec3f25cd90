namespace Korvanta.Match.Sim;

public partial class GameData
{
    public static double DefaultAutoExpirationSeconds => TimeSpan.FromDays(365).TotalSeconds;
    public string? CalculateUserNextTurnID() => UserTeam.UserID;

    public void ThrowNewModifiersAsAppropriate(GameSim gameSim, out string userID, out string opponentID) =>
        gameSim.ShouldEitherSuperstarThrowAModifierRightNow(this, out userID, out opponentID);

    public void UpdateAfterTag(bool isUser) { }
}
