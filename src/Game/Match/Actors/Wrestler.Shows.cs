namespace Korvanta.Match.Actors;

// What he does for the crowd: before the bell, while he waits outside, and when he has won.
public partial class Wrestler
{
    /// <summary>Of the user's side and the other, before the stage, turned to the camera and a little to each other.</summary>
    static readonly Vector3[] PreMatchPositionsExperiment = [new(-1.15f, 0, 0.1f), new(1.15f, 0, -0.1f)];
    static readonly Vector3[] PreMatchDirectionExperiment = [new Vector3(0.38f, 0, -0.93f).Normalized, new Vector3(-0.76f, 0, -0.65f).Normalized];

    const string Triumph = "CelebrationFistsUp";

    public void AssumePositionForIntro(bool User)
    {
        if (User) AssumeAbsolutePosition(PreMatchPositionsExperiment[0], PreMatchDirectionExperiment[0], 0);
        else AssumeAbsolutePosition(PreMatchPositionsExperiment[1], PreMatchDirectionExperiment[1], 0);
    }

    public void QueuePreMatch(bool mirrorCorner)
    {
        var (now, side) = (Now, mirrorCorner ? 1 : 0);
        standsFrom = liesUntil = 0;
        ClearEventsAfter(now);
        MoveController.QueueTeleportTo(PreMatchPositionsExperiment[side], PreMatchDirectionExperiment[side]);
        AnimController.CrossfadeAnimation("Entrance", AnimController.BaseLayer, 0.2f);
    }

    public void QueueFidgetOn(float playTime, float dramaCoef)
    {
        var draw = Dice.Float();
        if (draw <= 0.45f) Show(draw < 0.15f ? "TagTeamIdle2" : draw < 0.3f ? "TagTeamIdle3" : "TagTeamIdle4", playTime, 0.2f);
    }

    public void Celebrate(float dramaCoef) => QueueCelebration(Now, dramaCoef);

    /// <summary>First of all he rises over the one he has beaten, with both arms up, in the way of his style.</summary>
    public float QueueCelebration(float startTime, float dramaCoef)
    {
        if (AnimController.IsStateCurrent(Triumph)) return End;
        Begin(startTime);
        Show(Triumph, startTime, 0.2f);
        var way = opponent == null || opponent.currentPose != EWrestlerPose.Lying ? default
            : (opponent.PositionAtTime(startTime) - PositionAtTime(startTime)) with { Y = 0 };
        if (way.Length > 0.3f) FacingController.SetFacing(way.Normalized, 0.3f);
        else if (CameraManager.Instance != null) FacingController.SetFacing(CameraManager.Instance.camera.Node, 0.3f);
        return End;
    }
}
