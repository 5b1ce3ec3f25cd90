using static Korvanta.Tevlin.Localization;

namespace Korvanta.Economy.Awards;

public sealed partial class StoreBoostContainer
{
    public void initHowManyOwned() => _HowManyOwned = 0;

    public void updateHowManyOwnedBy(int amount)
    {
        _HowManyOwned += amount;
        updateYouOwnLabelText();
    }

    public void updateYouOwnLabelText() =>
        _YouOwnLabel.SafeSetText(_IsClubBased ? GetStringFormat("Club Own: {0}", _HowManyOwned) : GetStringFormat("You Own: {0}", _HowManyOwned));
}
