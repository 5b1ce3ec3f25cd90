namespace Korvanta.Social;

// Doors to what is still being built. A class goes when the real one is there.

/// <summary>The running club event on other screens. Nothing is shown of it yet.</summary>
public sealed class RowClubEventItem : Component
{
    public void Setup(UIScreenManager screenManager) { }
}
