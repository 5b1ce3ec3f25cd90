namespace Korvanta.Match.Actors;

// What he does for the crowd: before the bell, while he waits outside, and when he has won.
public partial class Wrestler
{
    /// <summary>Of the user's side and the other, before the stage, turned to the camera and a little to each other.</summary>
    static readonly Vector3[] PreMatchPositionsExperiment = [new(-1.15f, 0, 0.1f), new(1.15f, 0, -0.1f)];
    static readonly Vector3[] PreMatchDirectionExperiment = [new Vector3(0.38f, 0, -0.93f).Normalized, new Vector3(-0.76f, 0, -0.65f).Normalized];

    /// <summary>All begin upright, with both arms up. The last is for who can hardly believe it.</summary>
    static readonly string[] triumphs = ["CelebrationFistsUp", "CelebrationPumpUpCrowd", "CelebrationSurprised"];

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

    /// <param name="dramaCoef">The closer it was, the higher.</param>
    public float QueueCelebration(float startTime, float dramaCoef)
    {
        var draw = Dice.Float();
        if (Array.Exists(triumphs, AnimController.IsStateCurrent)) return End;
        Begin(startTime);
        Show(triumphs[dramaCoef >= 0.67f ? 2 : draw > 0.5f ? 0 : 1], startTime, 0.2f);
        if (CameraManager.Instance != null) FacingController.SetFacing(CameraManager.Instance.camera.Node, 0.3f);
        return End;
    }
}
