namespace Korvanta.Ui.Effects;

/// <summary>Letters that are cut out of a picture.</summary>
public sealed class SpriteFontComponent : Component
{
    public string name { get; set; } = "";
    public Texture? sprite;
    public int fontBase { get; set; }
    public string font { get; set; } = "";

    /// <summary>In the order of the picture, in which T stands before S.</summary>
    public string characters { get; set; } = " !\"#$%&'()*+,-./0123456789:;<=>?@ABCDEFGHIJKLMNOPQRTSUVWXYZ[\\]^_`abcdefghijklmnopqrstuvwxyz{|}~";

    public SpriteFontVector[] vector = [];
}

/// <summary>Where one letter lies in the picture, and how it is placed.</summary>
public struct SpriteFontVector
{
    public int x, y, width, height, xOffset, yOffset, xAdvance;
}
