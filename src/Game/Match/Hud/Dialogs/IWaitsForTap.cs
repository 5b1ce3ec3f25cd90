namespace Korvanta.Match.Hud.Dialogs;

/// <summary>A dialog of a match that has one way on, which a key may take as well.</summary>
public interface IWaitsForTap
{
    void GoOn();
}
