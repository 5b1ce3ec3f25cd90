namespace Korvanta.Tutorial;

/// <summary>One word to each of the first five matches of a tower run. The battle dialog closes it.</summary>
public sealed class DialogGauntletInstructions : UIDialog_New
{
    public List<Node> _StepList = [];

    public void SetupForMatch(int currentMatch)
    {
        for (var i = 0; i < _StepList.Count; i++) _StepList[i].SafeSetActive(i == currentMatch);
    }
}
