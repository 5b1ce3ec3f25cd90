namespace Korvanta.Match.Arena;

/// <summary>Colours in a rough order, to keep equal ones together.</summary>
public static class ColorExtensions
{
    /// <summary>1 when the first has more of anything than the second.</summary>
    public static int CompareTo(this Color color1, Color color2) =>
        color1 == color2 ? 0 : color1.R > color2.R || color1.G > color2.G || color1.B > color2.B || color1.A > color2.A ? 1 : -1;
}
