using System.Globalization;

namespace Korvanta.Core;

/// <summary>Chance and flags for enumerations.</summary>
public static class EnumExtensions
{
    public static T GetRandom<T>() where T : struct, Enum => Dice.Pick(Enum.GetValues<T>());

    /// <summary>Called as an extension, the framework's method of this name wins.</summary>
    public static bool HasFlag(Enum value, Enum flag)
    {
        if (value.GetType() != flag.GetType()) throw new ArgumentException("The caller and parameter are not the same Type!");
        var bits = Bits(flag);
        return (Bits(value) & bits) == bits;
    }

    static ulong Bits(Enum value) => unchecked((ulong)((IConvertible)value).ToInt64(CultureInfo.InvariantCulture));
}
