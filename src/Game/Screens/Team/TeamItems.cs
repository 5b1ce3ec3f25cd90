namespace Korvanta.Screens.Team;

/// <summary>A superstar who can be exchanged.</summary>
public sealed class TeamPlayerExchangeItem : Component
{
    public MMPlayerItem? _playerItem;

    RosterPlayer _player = null!;
    Action<RosterPlayer>? _infoAction, _exchangeAction;

    public void Set(RosterPlayer rp, Action<RosterPlayer>? infoAction, Action<RosterPlayer>? exchangeAction)
    {
        (_player, _infoAction, _exchangeAction) = (rp, infoAction, exchangeAction);
        if (_playerItem != null) _playerItem.Set(rp.IDProxy ?? "", true, false, null, false, false, false);
    }

    public void OnClickExchange() => Call(_exchangeAction);
    public void OnClickInfo() => Call(_infoAction);

    void Call(Action<RosterPlayer>? action)
    {
        if (action == null) return;
        action(_player);
        AppManager.Instance.GameSoundManager.PlayUISelect();
    }
}

/// <summary>Exchanges all of them at once.</summary>
public sealed class TeamInactivesExchangeItem : Component
{
    public Label? _amountForAll;

    Action<int>? _exchangeAll;

    /// <summary>Nobody has a price.</summary>
    const int total = 0;

    public void Set(Action<int>? exchangeAll)
    {
        _exchangeAll = exchangeAll;
        _amountForAll.SafeSetText($"+ {total}");
    }

    public void OnClickExchangeInactive() => _exchangeAll?.Invoke(total);
}

/// <summary>Stands where there is nobody to exchange.</summary>
public sealed class TeamNoPlayersToExchangeItem : Component
{
    Action? _GoToStore;

    public void Set(Action? goToStore) => _GoToStore = goToStore;
    public void OnClickGetMorePlayers() => _GoToStore?.Invoke();
}

/// <summary>A superstar who can be swapped or locked.</summary>
public sealed class TeamPlayerContainer : Component
{
    public MMPlayerItem? playerItem;
    public Node? _SwapButton, _LockButton, _UnlockButton;

    RosterPlayer? _player;
    bool _isSwap;
    Action<RosterPlayer>? _infoClicked;
    Action<string>? _lockClicked, _swapClicked;

    static GameSoundManager Sounds => AppManager.Instance.GameSoundManager;

    public void Set()
    {
        _SwapButton.SafeSetActive(false);
        _LockButton.SafeSetActive(false);
    }

    /// <param name="isSwap">The row itself is tapped; there are no buttons.</param>
    public void Set(RosterPlayer rp, bool isSwap, bool bIsFranchisePlayer, Action<RosterPlayer>? infoClicked, Action<string>? lockClicked, Action<string>? swapClicked)
    {
        (_player, _isSwap, _infoClicked, _lockClicked, _swapClicked) = (rp, isSwap, infoClicked, lockClicked, swapClicked);
        var isLocked = TeamPlayer.IsLocked(rp.IDProxy);
        if (isSwap) _SwapButton.SafeSetActive(false);
        _LockButton.SafeSetActive(!isSwap && isLocked);
        _UnlockButton.SafeSetActive(!isSwap && !isLocked);
        if (playerItem != null) playerItem.Set(rp.IDProxy ?? "", false, false, null, bIsFranchisePlayer, false, false);
    }

    public void UpdateLockDisplay() => _LockButton.SafeSetActive(TeamPlayer.IsLocked(_player?.IDProxy));

    public void OnClickInfo()
    {
        if (_infoClicked == null || _player == null) return;
        _infoClicked(_player);
        Sounds.PlayUIClick();
    }

    public void OnClickLock()
    {
        var wasUnlocked = _UnlockButton != null && _UnlockButton.Active;
        _UnlockButton.SafeSetActive(!wasUnlocked);
        _LockButton.SafeSetActive(wasUnlocked);
        _lockClicked?.Invoke(_player?.IDProxy ?? "");
    }

    public void OnClickSwap()
    {
        Sounds.PlayUISelect();
        _swapClicked?.Invoke(_player?.IDProxy ?? "");
    }

    public void OnClickPlayer()
    {
        Sounds.PlayUISelect();
        if (_isSwap) _swapClicked?.Invoke(_player?.IDProxy ?? "");
    }
}

/// <summary>A superstar who can be improved, and what that costs.</summary>
public sealed class TeamPlayerImproveItem : Component
{
    public MMPlayerItem? _playerItem;
    public Node? _HardCost, _SoftCost, _ShardCost, _EvolveCost, _CappedButton;
    public Label? _HardText, _SoftText, _ShardText, _EvolveText;
    public Animator? _ImproveAnimation;

    RosterPlayer _player = null!;
    List<RewardData> _costs = [];
    Action<RosterPlayer>? _infoClicked, _cappedCallback;

    public void Set(UIScreen parent, RosterPlayer rp, List<RewardData> costs, Action<RosterPlayer>? infoClicked, Action? personImproved, Action? getMoreShards,
        Action<RosterPlayer>? cappedCallback, Action? getMoreEvoTokens)
    {
        (_player, _costs, _infoClicked, _cappedCallback) = (rp, costs, infoClicked, cappedCallback);
        _CappedButton.SafeSetActive(false);
        if (_playerItem != null) _playerItem.Set(rp.IDProxy ?? "", false, true, null, false, false, false);
        SetValues();
    }

    public void SetValues()
    {
        foreach (var (group, text, currency) in new[] { (_HardCost, _HardText, "HARD"), (_SoftCost, _SoftText, "SOFT"), (_ShardCost, _ShardText, "SHARD"), (_EvolveCost, _EvolveText, "EVOTOKEN") })
        {
            var cost = _costs.FindLast(cost => cost.IDProxy == currency);
            group.SafeSetActive(cost != null);
            if (cost != null) text.SafeSetText(cost.Count);
        }
    }

    public void OnClickCapped() => _cappedCallback?.Invoke(_player);

    public void OnClickInfo()
    {
        if (_infoClicked == null) return;
        _infoClicked(_player);
        AppManager.Instance.GameSoundManager.PlayUIClick();
    }

    public void OnUpgrade(bool success)
    {
        if (success && _ImproveAnimation != null) _ImproveAnimation.Trigger("Show");
    }
}
