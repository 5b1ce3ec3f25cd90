namespace Korvanta.Match.Sim;

public partial class Modifier
{
    public bool IsActiveForStage(int iStage) => iStage switch
    {
        >= 1 and <= 3 => AffectStage3,
        4 => AffectStage4,
        _ => AffectStage1
    };
}
