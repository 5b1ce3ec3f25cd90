namespace Korvanta.Ui;

/// <summary>While it is held down, other fingers are felt too.</summary>
public sealed class ClearUITouchHelper : Component
{
    protected override void Created()
    {
        var area = Node.Get<TouchArea>() ?? Node.Add<TouchArea>();
        area.Pressed += static _ => Input.TakesManyFingers = true;
        area.Released += static _ => Input.TakesManyFingers = false;
    }
}
