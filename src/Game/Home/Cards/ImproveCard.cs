namespace Korvanta.Home.Cards;

/// <summary>A superstar who could train. No screen has it today.</summary>
public sealed partial class ImproveCard : StarCard
{
    public Image? _TrainCostImage;
    public Label? _TrainCostText, _StarTokenCount, _IncreasedAmtText;
    public RewardData? _CostToEvolve;
    public List<RewardData>? DataToUse;
}
