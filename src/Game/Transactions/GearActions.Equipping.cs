using Korvanta.GameServer;

namespace Korvanta.GameActions;

// Putting gear on, and the level that follows when the last piece is on.
public static partial class GearActions
{
    public static void CanEquipSuperStar(string? gearId, RosterPlayer? rosterPlayer, Action<bool> callback)
    {
        var gear = App.CommonGearList?.getByID(gearId);
        if (rosterPlayer == null || gear == null || User == null || App.PlayerDataList?.getByID(rosterPlayer.IDProxy) == null) callback(false);
        else GetGearInventory(inventory => callback(inventory.GetValueOrDefault(gearId!) > 0 && IsValidGearForGearLevel(rosterPlayer, gear)));
    }

    /// <summary>Pays and equips. Hears of the payment, and whether the superstar's gear level rose.</summary>
    public static void EquipSuperStar(string playerId, string currencyType, int amount, string gearId, Action<ResponseStatus, bool>? callback)
    {
        // Asked before the price is taken: a refusal afterwards would keep it.
        CanEquipSuperStar(gearId, User?.RosterData?.GetUnlockedPlayerById(playerId), canEquip =>
        {
            if (canEquip)
                Persistence.Currency.SpendCurrency(User!, currencyType, amount, [], paid =>
                {
                    if (paid.ResponseStatus != ResponseStatus.NO_ERROR) callback?.Invoke(paid.ResponseStatus, false);
                    else EquipSuperStar(playerId, gearId, isOn => Finish(isOn));
                });
            else callback?.Invoke(ResponseStatus.INVALID_DATA, false);
        });

        void Finish(bool isOn)
        {
            if (isOn)
            {
                GameAnalytics.ReportGearEquipped(gearId, amount, playerId);
                TransferCurrentGearToPreviousGear(playerId, isLevelUp => callback?.Invoke(ResponseStatus.NO_ERROR, isLevelUp));
            }
            else StoreActions.UpdateCurrenciesAndAttributes([new(currencyType, amount)], [], "Refund_Equip", () =>
                callback?.Invoke(ResponseStatus.INVALID_DATA, false));
        }
    }

    /// <summary>Takes one piece from the inventory and puts it on.</summary>
    public static void EquipSuperStar(string? playerId, string? gearId, Action<bool> callback)
    {
        var player = User?.RosterData?.GetUnlockedPlayerById(playerId);
        var attempt = 0;
        CanEquipSuperStar(gearId, player, canEquip =>
        {
            if (canEquip) networkRequest();
            else callback(false);
        });

        void networkRequest() => Persistence.User.UserConsumeInventoryItem(User!, ITEM_PREFIX + gearId, 1, reply =>
        {
            switch (reply.ResponseStatus)
            {
                case ResponseStatus.NO_ERROR:
                    PopulateCache(reply.InventoryItems);
                    player!.AddToCurrentGear(gearId);
                    player.UpdateTempOverallRating();
                    User!.RosterData.UpdateBrandStrengthForRoster();
                    List<string> attributes = ["RosterData"];
                    if (User.DailyObjectiveUserData.UpdateDailyObjectiveCount(EObjectiveType.GearEquipped, 1, "")) attributes.Add("DailyObjectiveUserData");
                    Save(attributes, playerId!, gearId!, () => callback(true));
                    break;
                case ResponseStatus.INSUFFICIENT_FUNDS or ResponseStatus.INVALID_DATA: // it is no longer there
                    callback(false);
                    break;
                default:
                    StoreActions.OfferRetry(ref attempt, networkRequest);
                    break;
            }
        });
    }

    /// <summary>The piece is off the shelf already, so its place on the superstar is saved until it holds.</summary>
    static void Save(List<string> attributes, string playerId, string gearId, Action then)
    {
        var attempt = 0;
        send();

        void send() => Persistence.User.SetUserGearAttributes(User!, attributes, gearId, playerId, status =>
        {
            if (status == ResponseStatus.NO_ERROR) then();
            else StoreActions.OfferRetry(ref attempt, send);
        });
    }

    /// <summary>Raises the gear level when everything of the present one is worn.</summary>
    public static void TransferCurrentGearToPreviousGear(string? playerId, Action<bool>? callback)
    {
        if (User?.RosterData?.GetUnlockedPlayerById(playerId) is not { } player || !CanLevelUpGear(player))
        {
            callback?.Invoke(false);
            return;
        }
        player.TransferCurrentGearToPrevious();
        player.GearLevel += 1;
        StoreActions.SaveAttributes(["RosterData"], callback == null ? null : () => callback(true));
    }
}
