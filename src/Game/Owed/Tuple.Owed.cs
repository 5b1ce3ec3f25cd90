// Directly below the root, so that the game's code means this pair and not the framework's.
namespace Korvanta;

/// <summary>A pair that can be changed.</summary>
public sealed class Tuple<T1, T2>(T1 first, T2 second)
{
    public T1 First { get; set; } = first;
    public T2 Second { get; set; } = second;
}
