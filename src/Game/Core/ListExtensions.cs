namespace Korvanta.Core;

/// <summary>Chance for lists.</summary>
public static partial class ListExtensions
{
    /// <summary>One item, each as likely as its weight says. Draws once for each item.</summary>
    public static T? WeightedRandom<T>(this IEnumerable<T> items, Func<T, float> weightFunc)
    {
        var chosen = default(T);
        var total = 0f;
        foreach (var item in items)
        {
            var next = total + weightFunc(item);
            if (Dice.Float(0, next) >= total) chosen = item;
            total = next;
        }
        return chosen;
    }
}
