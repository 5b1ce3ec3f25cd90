using Engine.Ui;
using Korvanta.Ui.Kit;

namespace Korvanta.Match.Arena;

/// <summary>Made-up people, one a column: watching in the top row, a fist up in the middle, both arms up in the last.</summary>
static class CrowdSheet
{
    /// <summary>As the shader has them.</summary>
    public const int People = 24, Moods = 3;

    const int Wide = 128, High = 192;

    static readonly Color[] skins = [.. ((string[])["F0C09A", "D89A6A", "A8683E", "6E4028", "E8B48C", "8A5434"]).Select(Color.Parse)],
        hairs = [.. ((string[])["2A1A16", "14100E", "6A3A1C", "C08A3A", "8A8494", "7A3A24"]).Select(Color.Parse)],
        shirts = [.. ((string[])["2F6E78", "4A4458", "C9A23A", "6A7A90", "D8D0C4", "3A4A7E", "5E7A4A", "2E2A3C"]).Select(Color.Parse)];

    static readonly Outline body = Outline.Parse("M -13 90 Q -38 93 -41 122 L -35 200 L 35 200 L 41 122 Q 38 93 13 90 Z"),
        dome = Outline.Parse("M -21 62 Q -24 33 0 33 Q 24 33 21 62 Q 18 49 0 49 Q -18 49 -21 62 Z"), head = Outline.Box(new(-19, 38), new(38, 50), 19);

    enum Hair { Short, Long, Cap, Curls, None, Bun }

    /// <summary>Whoever holds a sign must not be mirrored.</summary>
    public static bool HasSign(int person) => person % 8 == 3;

    public static Texture Paint(ArenaVisualsAssets look) => Texture.Drawn(Wide * People, High * Moods, pen =>
    {
        using var down = pen.FromTop(High * Moods);
        Color[] wardrobe = [look.Brand.Main, Ink.Paper, .. shirts[..3], look.Brand.Hot, .. shirts[3..6], look.Brand.Deep, look.Brand.Main, .. shirts[6..]];
        for (var person = 0; person < People; person++)
        {
            var sign = HasSign(person) ? look.Signs[person / 8 % look.Signs.Length] : null;
            var who = new Person(skins[person * 7 % 6], hairs[person * 5 / 3 % 6], wardrobe[person % wardrobe.Length], (Hair)(person * 11 / 4 % 6), sign, person % 3 == 0);
            for (var mood = 0; mood < Moods; mood++)
                using (pen.Clip(Outline.Box(new(person * Wide + 1, mood * High + 1), new(Wide - 2, High - 1))))
                using (pen.Move(new((person + 0.5f) * Wide, mood * High)))
                    Paint(pen, look.Brand, who, mood);
        }
    });

    static void Paint(Pen pen, Brand brand, Person who, int mood)
    {
        var sleeve = who.Shirt.Mix(Ink.Black, 0.18f);
        foreach (var side in (int[])[-1, 1])
            if (mood == 2 || mood == 1 && side < 0)
            {
                Limb(pen, new(side * 29, 114), new(side * 45, 84), 23, sleeve);
                Limb(pen, new(side * 45, 80), new(side * (mood == 1 ? 40 : 34), 30), 15, who.Skin);
            }
        pen.Fill(body, who.Shirt);
        using (pen.Clip(body))
        {
            pen.Box(new(12, 80), new(40, 120), who.Shirt.Mix(Ink.Black, 0.28f)); // the side away from the ring's light
            if (who.IsPrinted) ArenaSheet.Mark(pen, brand, new(-2, 134), 44, who.Shirt.R + who.Shirt.G + who.Shirt.B > 480 ? brand.Deep : Ink.Paper);
        }
        if (who.Hair == Hair.Long) pen.Box(new(-25, 36), new(50, 66), who.HairInk, 20);
        if (who.Hair == Hair.Curls) pen.Box(new(-30, 24), new(60, 58), who.HairInk, 28);
        pen.Box(new(-9, 78), new(18, 20), who.Skin.Mix(Ink.Black, 0.3f), 6);
        pen.Fill(head, who.Skin);
        using (pen.Clip(head)) pen.Box(new(8, 38), new(12, 50), who.Skin.Mix(Ink.Black, 0.22f));
        PaintHair(pen, brand, who);
        foreach (var x in (int[])[-8, 7])
        {
            pen.Disc(new(x, 64), 2.7f, Ink.Black);
            pen.Box(new(x - 4.5f, 56.5f), new(9, 2), who.HairInk.Mix(Ink.Black, 0.4f));
        }
        if (mood > 0) pen.Disc(new(0, 77), 5, Ink.Black);
        else pen.Box(new(-5, 76), new(10, 2), Ink.Black);
        foreach (var side in (int[])[-1, 1]) // resting hands
            if (mood == 0 || mood == 1 && side > 0)
            {
                Limb(pen, new(side * 35, 114), new(side * 38, 146), 23, sleeve);
                Limb(pen, new(side * 38, 150), new(side * 9, 152), 15, who.Skin);
            }
        if (who.Sign == null || mood == 0) return;
        using var tilted = pen.Move(new(0, 20), -4);
        pen.Box(new(-60, -18), new(120, 42), Ink.Black);
        pen.Box(new(-57, -15), new(114, 36), Ink.Paper);
        pen.Text(who.Sign, new(0, 13), "Poster", 27, brand.Deep, 0.5f, 106);
    }

    static void PaintHair(Pen pen, Brand brand, Person who)
    {
        if (who.Hair == Hair.None) return;
        pen.Fill(dome, who.Hair == Hair.Cap ? brand.Main : who.HairInk);
        if (who.Hair == Hair.Cap) pen.Box(new(-25, 49), new(36, 5), brand.Deep, 2);
        if (who.Hair == Hair.Bun) pen.Box(new(-9, 20), new(18, 17), who.HairInk, 8);
    }

    static void Limb(Pen pen, Vector2 from, Vector2 to, float width, Color ink)
    {
        pen.Line(from, to, ink, width);
        pen.Disc(from, width / 2, ink);
        pen.Disc(to, width / 2, ink);
    }

    sealed record Person(Color Skin, Color HairInk, Color Shirt, Hair Hair, string? Sign, bool IsPrinted);
}
