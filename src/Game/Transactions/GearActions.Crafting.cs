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
        CanCraftGear(gearId, canCraft =>
        {
            if (!canCraft) callback?.Invoke(ResponseStatus.INVALID_DATA, false);
            else Request.Send<UserCraftGearResponse>(answer =>
                Persistence.User.UserCraftGear(currencyType, amount, IngredientsOf(gearId), ITEM_PREFIX + gearId, TYPE, answer), IsAnswer, reply =>
            {
                if (Request.IsGood(reply))
                {
                    User!.FromCurrencies(reply.UserCurrencies);
                    PopulateCache(reply.InventoryItems);
                }
                callback?.Invoke(reply.ResponseStatus, Request.IsGood(reply));
            });
        });

        static bool IsAnswer(UserCraftGearResponse reply) =>
            reply.ResponseStatus is ResponseStatus.NO_ERROR or ResponseStatus.INVALID_DATA or ResponseStatus.INSUFFICIENT_FUNDS;
    }

    public static void CraftGear(string currencyType, int amount, string? gearId, Action<ResponseStatus, bool>? callback) =>
        CraftGearV2(currencyType, amount, gearId, callback);

    /// <summary>For nothing but the ingredients.</summary>
    public static void CraftGear(string? gearId, Action<bool>? callback) => CanCraftGear(gearId, canCraft =>
    {
        if (!canCraft) callback?.Invoke(false);
        else Request.Send(answer => Persistence.User.UserExchangeInventoryItems(IngredientsOf(gearId!), NameOf(gearId!), TYPE, answer), status =>
        {
            INVENTORY_CACHE.Clear();
            callback?.Invoke(status == ResponseStatus.NO_ERROR);
        }, ResponseStatus.INVALID_DATA);
    });

    static Dictionary<string, long> IngredientsOf(string gearId) =>
        App.GearFusionDataList.FindByID(gearId)!.Ingredients.ToDictionary(part => ITEM_PREFIX + part.ID, part => (long)part.Quantity);
}
