namespace Korvanta.Match.Sim;

/// <summary>What is left of a meter that compared two ratings. Nothing asks for it.</summary>
public static class MatchUpUtil
{
    public static int getMeterValue(int checksOverallYou, int sizeOfMeter)
    {
        Log.Warning("<color=yellow>*** NEED TO RE-IMPLEMENT: getMeterValue.</color>");
        return 0;
    }
}
