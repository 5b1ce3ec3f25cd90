namespace Korvanta.Social;

/// <summary>The loyalty that one token of each kind earns.</summary>
public sealed class ClubLoyaltyExchangeRatesItem : Component
{
    public Label _HelmetsExchangeRate = null!, _BallsExchangeRate = null!, _GlovesExchangeRate = null!;

    public void Set()
    {
        var rates = App.Configuration.ClubManagementConfig;
        _HelmetsExchangeRate.SafeSetText(rates.clubHelmetsToLoyaltyPointsRate);
        _BallsExchangeRate.SafeSetText(rates.clubBallsToLoyaltyPointsRate);
        _GlovesExchangeRate.SafeSetText(rates.clubGlovesToLoyaltyPointsRate);
    }
}
