using Engine;
using Engine.Ui;
using Korvanta.Ui.Kit;

namespace Game.Tests;

/// <summary>A great moment builds up, and whoever is in a hurry doesn't wait for it.</summary>
public sealed class GreatMomentTests : World
{
    [Theory]
    [InlineData("Triumph"), InlineData("Lifted"), InlineData("BattleVerdict")]
    public void It_builds_up_within_a_second_and_a_tap_anywhere_has_all_of_it_there(string picture)
    {
        var parts = Open(picture);
        Assert.Contains(parts, static part => Look(part).Alpha == 0);
        Loop.Play(1);
        Assert.All(parts, static part => Assert.Equal((1, 1), Look(part)));

        parts = Open(picture);
        Input.Tap(new(5, 5));
        Loop.Advance(0.02f);
        Assert.All(parts, static part => Assert.Equal((1, 1), Look(part)));
    }

    static List<Slap> Open(string picture)
    {
        var parts = Layout.Need(picture).Copy().All<Slap>();
        Loop.Advance(0.01f);
        return parts;
    }

    static (float Zoom, float Alpha) Look(Slap part) => (MathF.Round(part.Node.Need<Box>().Zoom, 4), part.Node.Need<Fade>().Alpha);
}
