namespace Korvanta.Match.Arena;

/// <summary>Works out a view frame by frame. It always gives the same object, so whoever keeps it sees what becomes of it.</summary>
public interface ICameraBehavior
{
    void Update(float delta);
    CameraParameters GetCurrentParameters();

    /// <summary>The view that it takes over from.</summary>
    void SetCurrentParameters(CameraParameters parameters);
}
