namespace Korvanta.Match.Actors;

/// <summary>Draws a number from 1 to 10 every two seconds, for state machines that choose among several idle clips.</summary>
public sealed class Player_RandomRangeScript : Component
{
    float targetTime = 2;

    protected override void EachFrame()
    {
        targetTime -= Clock.Game.Delta;
        if (targetTime > 0) return;
        Node.Need<Animator>().Set("Random", Dice.Int(1, 11));
        targetTime = 2;
    }
}
