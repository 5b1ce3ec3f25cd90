namespace Korvanta.Match.Arena;

/// <summary>Holds on to the view that it is given.</summary>
public sealed class FreezeBehavior : ICameraBehavior
{
    CameraParameters parameters = new();

    public void Update(float delta) { }
    public CameraParameters GetCurrentParameters() => parameters;
    public void SetCurrentParameters(CameraParameters parameters) => this.parameters = parameters;
}
