namespace Korvanta.Ui.Kit;

/// <summary>What a meter will have more, as a share of the whole.</summary>
public sealed class Gain : Component
{
    public float Amount
    {
        get;
        set
        {
            field = value;
            Node?.Get<Box>()?.Repaint();
        }
    }
}
