namespace Korvanta.Data;

/// <summary>Saves superstars as they come.</summary>
public static class Newcomers
{
    extension(UserData user)
    {
        /// <summary>Gives the player a superstar he has won, and saves him. Whoever has him already gets a copy for his training.</summary>
        /// <param name="isFirstOfTransaction">The dialogs that follow show only what came since the last such call.</param>
        /// <param name="haveShardsChanged">He was there already.</param>
        public bool AddNewlyAcquiredPlayerToTeam(string id, bool isFirstOfTransaction, out bool haveShardsChanged)
        {
            List<SecureCurrency> shards = [];
            var isPlaced = user.AcquirePlayer(id, isFirstOfTransaction, shards, out haveShardsChanged);

            // With a callback, so that a lost call is offered again.
            GameActions.StoreActions.UpdateCurrenciesAndAttributes(shards, [nameof(user.MiscUserData), nameof(user.RosterData)],
                "Acquired_Superstar", () => { });
            return isPlaced;
        }
    }
}
