namespace Korvanta.Economy.Store;

/// <summary>The card of something for sale. So far it knows the boxes with a first prize.</summary>
public sealed partial class StoreListItem : Component
{
    public Label? _TitleText, _DescriptionText, _TopPrizeName;
    public Portrait? _TopPrize;
    public Button? _BuyButton, _PercentButton;

    RewardBox? _RewardBox;
    Action<RewardBox>? _RewardBoxSelected_Callback, _RewardBoxPercentCallback;

    public void SetRewardBoxWithTopPrize(RewardBox rewardBox, bool enableClickOnCard, Action<RewardBox>? buy, Action<StoreListItem>? expired, Action<RewardBox>? info, Action<RewardBox>? percent,
        string exclusiveSuperstarID1, string exclusiveSuperstarID2, string exclusiveSuperstarID3,
        string bestNonSuperstarItemRewardType, string bestNonSuperstarItemTypeID, int bestNonSuperstarCount, bool showHeader)
    {
        (_RewardBox, _RewardBoxSelected_Callback, _RewardBoxPercentCallback) = (rewardBox, buy, percent);
        _TitleText.SafeSetText(rewardBox.Name);
        _DescriptionText.SafeSetText(rewardBox.Description);
        if (AppManager.Instance.PlayerDataList.getByID(exclusiveSuperstarID1) is not { } star) return;
        _TopPrizeName.SafeSetText(star.Fullname);
        if (_TopPrize != null) (_TopPrize.Photo, _TopPrize.Brand) = (star.BasePhotoName ?? "", star.GetPlayerFactionString());
    }

    public void OnBuyButtonClick()
    {
        if (_RewardBox != null) _RewardBoxSelected_Callback?.Invoke(_RewardBox);
    }

    public void OnPercentDetailsClick()
    {
        if (_RewardBox != null) _RewardBoxPercentCallback?.Invoke(_RewardBox);
    }
}
