using Korvanta.Ui.Kit;

namespace Korvanta.Match.Arena;

/// <summary>What makes one show's hall differ from another's. Everything else follows from the brand's inks.</summary>
public sealed record ArenaVisualsAssets(ZRWArena arenaType, Brand Brand, ArenaVisualsAssets.Rig Lamps, string[] Signs)
{
    /// <summary>Lamps rise from the stage like rays, or hang in a hoop over the ring.</summary>
    public enum Rig { Rays, Hoop }

    /// <summary>The apron may shine on its own, in title matches.</summary>
    public bool bLedApronAvailable { get; init; }
    public bool bHasCrowdLights { get; init; } = true;
    public Color lightColor { get; init; } = new(255, 242, 224);
    public float lightIntensity { get; init; } = 1.42f;

    /// <summary>From the left shines the show's own light, from the right a paler one: so both sides of a body stay readable.</summary>
    public Color crowdlightColor1 => Brand.Main.Mix(Brand.Hot, 0.35f);
    public Color crowdlightColor2 => Brand.Hot.Mix(Ink.Paper, 0.35f);

    public static readonly ArenaVisualsAssets[] All =
    [
        new(ZRWArena.Fen, Brand.Of("Fen"), Rig.Rays, ["GROUNDSWELL!", "REEDS RISE", "SOUP FIRST"]),
        new(ZRWArena.Vexmoor, Brand.Of("Vexmoor"), Rig.Hoop, ["NIGHT SHIFT", "MOON MOB", "NO SLEEP"]),
        new(ZRWArena.QXL, Brand.Of("QXL"), Rig.Rays, ["TURN IT UP", "LOUDER", "VOLT!"]) { bLedApronAvailable = true },
        new(ZRWArena.Classic, Brand.Of("Classic"), Rig.Hoop, ["ONE MORE", "RING IT", "SINCE '51"]),
        new(ZRWArena.Generic, new("Korvanta", new(104, 208, 196), new(22, 128, 142), new(6, 54, 68)), Rig.Rays, ["ZIVA!", "VEREV!", "SOUP AT 8"]),
    ];
}
