namespace Korvanta.Ui.Effects;

/// <summary>Puts a copy of an effect where it stands.</summary>
public sealed class FxInstantiate : Component
{
    public Node? FxTemplate;

    protected override void Created()
    {
        if (FxTemplate == null) return;
        var effect = FxTemplate.Copy();
        effect.Parent = Node;
        effect.LocalPosition = Vector3.Zero;
        effect.LocalScale = Vector3.One;
        effect.LocalRotation = Quaternion.Identity;
    }
}
