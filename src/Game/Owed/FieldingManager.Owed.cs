namespace Korvanta.Match.Actors;

public partial class FieldingManager
{
    public float AssumeOutsideOfRingPosition(float startTime, Wrestler wrestler) => AssumeNeutralPosition(startTime, wrestler);

    public void ResetForTutorialStep(GameData activeGame)
    {
        Log.Info("FieldingManager.ResetForTutorialStep");
        StandOpposite(0.02f);
        ActiveUserPlayer.SetOpponent(ActiveOpponentPlayer);
        ActiveOpponentPlayer.SetOpponent(ActiveUserPlayer);
    }

    public void InitCenterPositions()
    {
        Log.Info("FieldingManager.InitCenterPositions");
        StandOpposite(-1);
    }

    public float MakePlayersGetUp()
    {
        ActiveUserPlayer.StandUp();
        ActiveOpponentPlayer.StandUp();
        return PlayTimer.GetTime() + 1;
    }

    public float MakePlayersApproach()
    {
        Log.Info("FieldingManager.MakePlayersApproach");
        var middle = (ActiveUserPlayer.CurrentPosition() + ActiveOpponentPlayer.CurrentPosition()) / 2;
        return Math.Max(ActiveUserPlayer.ApproachOpponent(middle - Vector3.Right), ActiveOpponentPlayer.ApproachOpponent(middle + Vector3.Right));
    }

    public float MakeUserPlayerRandomMove() => MakeRandomMove(ActiveUserPlayer, ActiveOpponentPlayer);
    public float MakeOpponentPlayerRandomMove() => MakeRandomMove(ActiveOpponentPlayer, ActiveUserPlayer);
    public float MakeUserPlayerApproachOpponentForMove(WrestleMoveInfo move) => ApproachVictimForMove(move, ActiveUserPlayer, ActiveOpponentPlayer, true);
    public float MakeOpponentPlayerApproachUserForMove(WrestleMoveInfo move) => ApproachVictimForMove(move, ActiveOpponentPlayer, ActiveUserPlayer, true);

    /// <summary>Circles the other one by a step.</summary>
    public float MakeRandomMove(Wrestler playerToGetMoved, Wrestler playerToMoveAround)
    {
        const float halfDistance = 0.8f;
        var own = playerToGetMoved.CurrentPosition();
        var other = playerToMoveAround.CurrentPosition();
        var aside = Vector3.Cross(Vector3.Up, (own - other).Normalized) * halfDistance;
        var from = Dice.Float() > 0.5f ? own + aside : own - aside;
        return playerToGetMoved.ApproachOpponent(other - (other - from).Normalized * (2 * halfDistance));
    }

    void StandOpposite(float x)
    {
        ActiveUserPlayer.PlaceOnField(new(x, 0, 0), Vector3.Right, "Idle");
        ActiveOpponentPlayer.PlaceOnField(new(1, 0, 0), new(-1, 0, 0), "Idle");
    }
}
