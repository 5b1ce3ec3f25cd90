using Korvanta.GameServer;

namespace Korvanta.GameActions;

// Making better gear of several pieces.
public static partial class GearActions
{
    /// <summary>Price, ingredients and the new piece in one step of the server.</summary>
    public static void CraftGearV2(string currencyType, int amount, string? gearId, Action<ResponseStatus, bool>? callback)
    {
        if (string.IsNullOrEmpty(gearId)) return;
        if (!User!.IsEnoughCurrency(currencyType, amount))
        {
            callback?.Invoke(ResponseStatus.INSUFFICIENT_FUNDS, false);
            return;
        }
        var attempt = 0;
        CanCraftGear(gearId, canCraft =>
        {
            if (canCraft) networkRequest();
            else callback?.Invoke(ResponseStatus.INVALID_DATA, false);
        });

        void networkRequest() => Persistence.User.UserCraftGear(currencyType, amount, IngredientsOf(gearId), ITEM_PREFIX + gearId, TYPE, reply =>
        {
            switch (reply.ResponseStatus)
            {
                case ResponseStatus.NO_ERROR:
                    User!.FromCurrencies(reply.UserCurrencies);
                    PopulateCache(reply.InventoryItems);
                    callback?.Invoke(ResponseStatus.NO_ERROR, true);
                    break;
                case ResponseStatus.INVALID_DATA or ResponseStatus.INSUFFICIENT_FUNDS:
                    callback?.Invoke(reply.ResponseStatus, false);
                    break;
                default:
                    StoreActions.OfferRetry(ref attempt, networkRequest);
                    break;
            }
        });
    }

    /// <summary>The older way, in steps of its own. The ingredients are looked at before the price is taken.</summary>
    public static void CraftGear(string currencyType, int amount, string? gearId, Action<ResponseStatus, bool>? callback) => CanCraftGear(gearId, canCraft =>
    {
        if (canCraft)
            Persistence.Currency.SpendCurrency(User!, currencyType, amount, [], paid =>
            {
                if (paid.ResponseStatus != ResponseStatus.NO_ERROR) callback?.Invoke(paid.ResponseStatus, false);
                else CraftGear(gearId, isMade => callback?.Invoke(isMade ? ResponseStatus.NO_ERROR : ResponseStatus.INVALID_DATA, isMade));
            });
        else callback?.Invoke(ResponseStatus.INVALID_DATA, false);
    });

    public static void CraftGear(string? gearId, Action<bool>? callback)
    {
        var attempt = 0;
        CanCraftGear(gearId, canCraft =>
        {
            if (canCraft) networkRequest();
            else callback?.Invoke(false);
        });

        void networkRequest() => Persistence.User.UserConsumeInventoryItems(User!, IngredientsOf(gearId!), reply =>
        {
            switch (reply.ResponseStatus)
            {
                case ResponseStatus.NO_ERROR:
                    PopulateCache(reply.InventoryItems);
                    AddGearInventory(gearId, _ => callback?.Invoke(true), 1);
                    break;
                case ResponseStatus.INVALID_DATA or ResponseStatus.INSUFFICIENT_FUNDS:
                    callback?.Invoke(false);
                    break;
                default:
                    StoreActions.OfferRetry(ref attempt, networkRequest);
                    break;
            }
        });
    }

    static Dictionary<string, long> IngredientsOf(string gearId) =>
        App.GearFusionDataList.FindByID(gearId)!.Ingredients.ToDictionary(part => ITEM_PREFIX + part.ID, part => (long)part.Quantity);
}
