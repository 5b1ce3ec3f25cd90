using System.Globalization;

namespace Korvanta.Ui;

public static partial class UIExtensions
{
    public static void SafeSetColorGradient(this Label? label, Gradient? gradient)
    {
        if (label != null) label.Gradient = gradient;
    }

    /// <summary>Eight digits begin with the opacity; nothing means invisible.</summary>
    public static Color ToColor32(this string? colorStr)
    {
        if (string.IsNullOrEmpty(colorStr)) return new(255, 255, 255, 0);
        var digits = colorStr.StartsWith("0x") ? colorStr[2..] : colorStr;
        var value = uint.Parse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture);
        return new((byte)(value >> 16), (byte)(value >> 8), (byte)value, digits.Length == 8 ? (byte)(value >> 24) : (byte)255);
    }

    public static void SafeInvoke(this Action? callback) => callback?.Invoke();
    public static void SafeInvoke<T>(this Action<T>? callback, T value) => callback?.Invoke(value);
    public static void DoAction(this Action? callback) => callback?.Invoke();

    /// <summary>Red, green and blue as one number, without leading zeros.</summary>
    public static string ToHexString(this Color color) => (color.R << 16 | color.G << 8 | color.B).ToString("X");
}
