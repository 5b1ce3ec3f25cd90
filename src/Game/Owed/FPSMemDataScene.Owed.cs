namespace Korvanta.Core;

/// <summary>Adds the scene that stands.</summary>
public sealed class FPSMemDataScene : FPSMemDataAbstract
{
    protected override void Fill(FPSMemRecord record) => record.Add("scene", Scenes.Active);
}
