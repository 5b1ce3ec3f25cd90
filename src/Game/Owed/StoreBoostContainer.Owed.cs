using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Awards;

/// <summary>Counts how many of a boost the player, or his club, owns.</summary>
public sealed class StoreBoostContainer : Component
{
    public Label? _YouOwnLabel;

    int howManyOwned;

    public bool _IsClubBased { get; set; }

    public void initHowManyOwned() => howManyOwned = 0;

    public void updateHowManyOwnedBy(int amount)
    {
        howManyOwned += amount;
        updateYouOwnLabelText();
    }

    public void updateYouOwnLabelText() =>
        _YouOwnLabel.SafeSetText(_IsClubBased ? GetStringFormat("Club Own: {0}", howManyOwned) : GetStringFormat("You Own: {0}", howManyOwned));
}
