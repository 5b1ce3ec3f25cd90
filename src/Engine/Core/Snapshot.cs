namespace Engine;

/// <summary>Walks what stands in a list now, whatever the walk does to that list. Makes no garbage. Main thread only.</summary>
ref struct Snapshot<T>
{
    static T[] shelf = new T[256];
    static int top;

    readonly int start, end;
    int at;

    public Snapshot(List<T> list)
    {
        (start, end, at) = (top, top + list.Count, top - 1);
        if (end > shelf.Length) Array.Resize(ref shelf, end * 2);
        list.CopyTo(shelf, start);
        top = end;
    }

    public readonly T Current => shelf[at];
    public bool MoveNext() => ++at < end;
    public readonly Snapshot<T> GetEnumerator() => this;

    public readonly void Dispose()
    {
        Array.Clear(shelf, start, end - start);
        top = start;
    }
}
