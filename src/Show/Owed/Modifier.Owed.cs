namespace Korvanta.Match.Sim;

public partial class Modifier
{
    public bool IsActiveForStage(int stage) => stage switch
    {
        >= MoveStage.Whip and <= MoveStage.Signature => AffectStage3,
        MoveStage.Finisher => AffectStage4,
        _ => AffectStage1
    };
}
