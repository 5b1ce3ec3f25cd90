namespace Korvanta.Ui;

/// <summary>Screens to open one inside the other, outermost first.</summary>
public sealed class UIScreenQueue(IEnumerable<string> screens)
{
    readonly Queue<string> names = new(screens);

    public int Count => names.Count;
    public string Peek() => names.Peek();
    public string Dequeue() => names.Dequeue();
}

/// <summary>A screen that takes the rest of a queue and opens it inside itself.</summary>
public interface UIScreenQueueIFace
{
    void SetQueue(UIScreenQueue q);
}
