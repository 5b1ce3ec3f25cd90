using static Korvanta.Tevlin.Localization;

namespace Korvanta.Screens;

/// <summary>What something costs in coins of one kind, beside what the player has.</summary>
public sealed class SkillCoinItem : Component
{
    public Image? _CostImage;
    public Label? _CostText;

    public void Setup(int cost, int owned, string image)
    {
        _CostImage.SafeSetImage(image);
        _CostText.SafeSetText($"{owned}/{cost}");
    }
}

public static class SuperstarSkills
{
    /// <summary>One cost of an improvement: there, or still to be found.</summary>
    public sealed class UpgradeCostTemplate : Component
    {
        public Node? _Checkmark, _Find;
        public Label? _QuantityText;
        public Image? _CurrencyImage;

        Action<RewardData, bool>? _OnClickedCallback;
        RewardData? _RewardData;
        bool _FindNeeded;

        public void Set(RewardData cost, Action<RewardData, bool>? callback)
        {
            (_RewardData, _OnClickedCallback) = (cost, callback);
            string currency = cost.CurrencyType();
            _CurrencyImage.ShowCurrency(currency);
            int owned = AppManager.Instance.UserData.GetSecureCurrency(currency);
            _FindNeeded = owned < cost.CountProxy;
            _Find.SafeSetActive(_FindNeeded);
            _Checkmark.SafeSetActive(!_FindNeeded);
            _QuantityText.SafeSetText(GetStringFormat(_FindNeeded ? "{0}/{1}" : "<color=\"green\">{0}</color>/{1}", owned, cost.CountProxy));
        }

        public void OnClickFind()
        {
            if (_RewardData != null) _OnClickedCallback?.Invoke(_RewardData, _FindNeeded);
        }
    }
}

/// <summary>The shards and evolution tokens that the player has.</summary>
public sealed class ImprovementCurrencyCountItem : Component
{
    public Label? _shardsOwned, _evoTokensOwned;
    public Node? _PlusButton;

    Action? _shardInfo, _tokenInfo;

    public void Set(Action? shardInfo, bool hidePlus, Action? tokenInfo)
    {
        (_shardInfo, _tokenInfo) = (shardInfo, tokenInfo);
        _evoTokensOwned.SafeSetText(AppManager.Instance.UserData.GetSecureCurrency(ECurrencyType.EVOTOKEN));
        _shardsOwned.SafeSetText(AppManager.Instance.UserData.GetSecureCurrency(ECurrencyType.SHARD));
        if (hidePlus) _PlusButton.SafeSetActive(false);
    }

    public void OnClickShardInfo() => _shardInfo?.Invoke();
    public void OnClickTokenInfo() => _tokenInfo?.Invoke();
}
