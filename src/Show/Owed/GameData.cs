namespace Korvanta.Match.Sim;

public partial class GameData
{
    public static double DefaultAutoExpirationSeconds => TimeSpan.FromDays(365).TotalSeconds;
    public string? CalculateUserNextTurnID() => UserTeam.UserID;

    public void ThrowNewModifiersAsAppropriate(GameSim gameSim, out string strIDHuman, out string strIDCPU) =>
        gameSim.ShouldEitherSuperstarThrowAModifierRightNow(this, out strIDHuman, out strIDCPU);

    public void UpdateAfterTag(bool isUser) { }
}
