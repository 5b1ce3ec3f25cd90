using Korvanta.Modes.Battles.Dialogs;

namespace Korvanta.Tutorial;

/// <summary>One word to each of the first five matches of a tower run. The battle dialog closes it, and it follows whoever leaves the battle.</summary>
public sealed class DialogGauntletInstructions : UIDialog_New
{
    const float LookEvery = 0.3f;

    public List<Node> _StepList = [];
    public Box? Sheet;

    public override void OnInit() => Every(LookEvery, () =>
    {
        if (Scenes.Find<DialogPVP>() == null) CloseSelf();
    }, LookEvery);

    /// <summary>Two hosts don't talk at once: who stands in front speaks first.</summary>
    public override void OnUpdate() => Sheet?.Node.Active = !IsCovered();

    public void SetupForMatch(int currentMatch)
    {
        for (var i = 0; i < _StepList.Count; i++) _StepList[i].SafeSetActive(i == currentMatch);
    }
}
