namespace Engine.Ui;

/// <summary>What sizes itself by its surroundings each frame. In a picture, where no frames run, it is asked until nothing changes.</summary>
public interface IFitting
{
    /// <summary>Whether anything has changed.</summary>
    bool Fit();
}
