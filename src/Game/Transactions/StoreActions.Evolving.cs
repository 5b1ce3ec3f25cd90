namespace Korvanta.GameActions;

public static partial class StoreActions
{
    /// <summary>Whether the player holds all that this superstar needs for the next star.</summary>
    public static bool CanSpendStarTokens(RosterPlayer player)
    {
        if (!User.RosterData.UnlockedPlayers.Contains(player)) return false;
        var costs = AppManager.Instance.Configuration.StarCosts.GetAllCostsNeededToUpgradeToNextStar(player);
        return costs.Count > 0 && costs.TrueForAll(cost => User.IsEnoughCurrency(cost.ID, cost.Count));
    }
}
