namespace Korvanta.Core;

public static partial class ListExtensions
{
    public static void Shuffle<T>(this IList<T> list)
    {
        for (var n = list.Count; n > 1; n--)
        {
            var k = Dice.Int(0, n);
            (list[k], list[n - 1]) = (list[n - 1], list[k]);
        }
    }
}
