using Engine;
using Korvanta.Core;
using Korvanta.Data;
using Korvanta.Economy.Store;
using Korvanta.Economy.Rewards;
using Korvanta.GameActions;
using Korvanta.GameServer;
using Korvanta.Home.Cards;
using Korvanta.Modes.Battles;
using Korvanta.Modes.Battles.Dialogs;
using Korvanta.Superstars;

namespace Server.Tests;

/// <summary>A price is paid once and buys what it is for, whatever gets lost between the game and its server.</summary>
public sealed class PriceTests() : WholeGame("seasoned")
{
    const string Wes = "44";

    static UserTowerBattleData Run => User.UserTowerBattleData;

    /// <param name="isReply">The server has done its work, and the game doesn't hear of it.</param>
    /// <param name="isEnd">The game is started anew instead of asking again.</param>
    [Theory]
    [InlineData("run", true, false), InlineData("run", false, true)]
    [InlineData("superstar", true, false), InlineData("superstar", false, true)]
    [InlineData("gear", true, false), InlineData("gear", true, true), InlineData("gear", false, true)]
    public void What_is_bought_is_paid_once(string what, bool isReply, bool isEnd)
    {
        Start();
        var (currency, price, buy, isThere) = Offer(what);
        Rest();
        var before = Balance(currency);
        Cut(_ => true, isReply);
        buy();
        Until(() => Scenes.Find<DialogNetworkRetry>() != null, "the question");
        Cut(null);
        if (!isEnd)
        {
            Scenes.Find<DialogNetworkRetry>()!.OnClickRetry();
            Until(() => Balance(currency) == before - price, "the price");
            Rest();
        }

        Start();
        Assert.Equal((before - price, true), (Balance(currency), isThere()));
    }

    (string Currency, int Price, Action Buy, Func<bool> IsThere) Offer(string what)
    {
        if (what == "gear")
        {
            string? found = null;
            GearActions.GetGearInventory(bag => found = GearActions.GetMockGearToEquip(Star).Keys.First(id => bag.GetValueOrDefault(id) > 0));
            Until(() => found != null, "a piece in the bag");
            var piece = AppManager.Instance.CommonGearList.getByID(found)!;
            return (piece.CurrencyType ?? ECurrencyType.SOFT!, piece.CurrencyAmount,
                () => GearActions.EquipSuperStar(Wes, piece.CurrencyType ?? ECurrencyType.SOFT!, piece.CurrencyAmount, piece.ID!, null),
                () => Star.HasGearBeenEquipped(piece.ID));
        }
        var entry = ActivityWays.GetTowerPrice()!;
        if (what == "run") return (entry.Type!, entry.Cost, () => new ActivityWays(Menus).StartTower(entry), () => Run.State != TowerBattleState.Invalid);

        Run.OpenRun();
        Run.LockedOutSuperstarIDs.Add(Wes);
        StoreActions.SaveAttributes(["UserTowerBattleData"], null);
        var price = AppManager.Instance.Configuration.MiscAppConfig.TowerBattleSettingsData.GetCostForSuperstarReunlock(Star.CurrentOverallRating(null, null))!;
        Menus.OpenDialog<DialogTowerUnlockSuperstars>(dialog => dialog.Setup());
        return (price.Type!, price.Cost, () => Scenes.Find<TowerSuperstarLockedItem>()!.OnClickUnlock(), () => Run.LockedOutSuperstarIDs.Count == 0);
    }

    static int Balance(string currency) => User.GetSecureCurrency(currency);
    static RosterPlayer Star => User.RosterData.GetUnlockedPlayerById(Wes)!;
}
