namespace Korvanta.Core;

/// <summary>A cell that several holders share.</summary>
public sealed class SimpleClass<T>(T value)
{
    public SimpleClass() : this(default!) { }

    public T Value { get; set; } = value;
}
