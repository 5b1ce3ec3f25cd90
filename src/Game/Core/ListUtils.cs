namespace Korvanta.Core;

/// <summary>Lists without repeats.</summary>
public static class ListUtils
{
    public static void AddIfNotContains<T>(this ICollection<T> list, T item)
    {
        if (!list.Contains(item)) list.Add(item);
    }
}
