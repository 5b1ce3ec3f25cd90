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
        new(ZRWArena.Generic, new("Korvanta", new(104, 190, 255), new(226, 58, 150), new(64, 18, 110)), Rig.Rays, ["ZIVA!", "VEREV!", "SOUP AT 8"]),
    ];
}
