namespace Korvanta.Match.Flow;

/// <summary>Stands in until matches can be started.</summary>
public static partial class StartGameUtils
{
    public static void StartTutorialGame() { }
}
