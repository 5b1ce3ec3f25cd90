namespace Korvanta.Core;

/// <summary>A place for development's figures. This build never shows it.</summary>
public sealed class DebugDisplay : Component
{
    public static DebugDisplay? Instance { get; private set; }

    protected override void Created()
    {
        if (Instance != null)
        {
            Node.Destroy();
            return;
        }
        Instance = this;
        Node.KeepAcrossScenes();
        SetEnabled(false);
    }

    protected override void Destroyed()
    {
        if (ReferenceEquals(Instance, this)) Instance = null;
    }

    public static void SetEnabled(bool isEnabled) => Instance.SafeSetActive(false);
    public static bool IsEnabled() => Instance != null && Instance.Node.Active;
}
