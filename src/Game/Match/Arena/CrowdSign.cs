namespace Korvanta.Match.Arena;

/// <summary>One sign in the stands. Whoever holds it gets tired now and then.</summary>
public sealed class CrowdSign : Component
{
    public enum State { Raised, Lowered }

    /// <summary>How far down it goes, out of sight behind the heads.</summary>
    const float Depth = 1.2f;

    static readonly Mesh board = new()
    {
        Points = [new(-0.56f, -0.28f, 0), new(0.56f, -0.28f, 0), new(0.56f, 0.28f, 0), new(-0.56f, 0.28f, 0)],
        Normals = [.. Enumerable.Repeat(new Vector3(0, 0, -1), 4)], Coordinates = [new(0, 0.5f), new(1, 0.5f), new(1, 0), new(0, 0)], Triangles = [0, 2, 1, 0, 3, 2],
    };

    readonly float rhythm = Dice.Float(1.2f, 3), phase = Dice.Float(0, MathF.Tau), swing = Dice.Float(2, 9);
    Vector3 place;
    Quaternion turn;
    Job? animTask;
    State signState = State.Lowered;
    float raised, speed;

    public State GetSignState() => signState;

    public void Set(Vector3 place, Quaternion turn, Material look)
    {
        (this.place, this.turn) = (place, turn);
        var shape = Node.Add<Shape>();
        (shape.Mesh, shape.Material, shape.CastsShadow) = (board, look, false);
    }

    /// <param name="duration">After it the sign goes back to what it did before; infinite for good.</param>
    public void SetSignState(State state, float duration, float delay, bool bAnimateTransition)
    {
        if (state == signState) return;
        animTask?.Stop();
        animTask = Run(Change());

        Steps Change()
        {
            var before = signState;
            if (delay > 0) yield return Wait.Seconds(delay);
            Switch(state);
            if (float.IsInfinity(duration)) yield break;
            yield return Wait.Seconds(duration);
            Switch(before);
        }

        void Switch(State next)
        {
            signState = next;
            if (!bAnimateTransition) raised = next == State.Raised ? 1 : 0;
        }
    }

    protected override void EachFrame()
    {
        if (Clock.Game.Delta <= 0) return;
        raised = Maths.Follow(raised, signState == State.Raised ? 1 : 0, ref speed, 0.25f, Clock.Game.Delta);
        var beat = (float)Clock.Game.Now * rhythm + phase;
        Node.LocalPosition = place + new Vector3(0, (raised - 1) * Depth + MathF.Abs(MathF.Sin(beat)) * 0.06f, 0);
        Node.LocalRotation = turn * Quaternion.Turn(Vector3.Forward, MathF.Sin(beat) * swing);
    }
}
