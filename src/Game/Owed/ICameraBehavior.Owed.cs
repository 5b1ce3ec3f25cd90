namespace Korvanta.Match.Arena;

/// <summary>Works out a view frame by frame. It always returns the same object, so code that keeps it sees later changes.</summary>
public interface ICameraBehavior
{
    void Update(float delta);
    CameraParameters GetCurrentParameters();

    /// <summary>Tells the behaviour from which view it takes over.</summary>
    void SetCurrentParameters(CameraParameters parameters);
}
