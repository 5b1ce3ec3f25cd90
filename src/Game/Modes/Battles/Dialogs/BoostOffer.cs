using static Korvanta.Tevlin.Localization;

namespace Korvanta.Modes.Battles.Dialogs;

/// <summary>A boost for the whole team: for money, or for watching a video.</summary>
public sealed class BoostOffer : Component
{
    public Label? _InfoText;
    public Button? _BuyButton, _VideoButton;

    public BrandBattleBoost? Boost { get; private set; }

    /// <param name="boost">None hides the offer.</param>
    /// <param name="hasVideo">Whether its place offers it for a video at all.</param>
    public void Set(BrandBattleBoost? boost, bool hasVideo)
    {
        Boost = boost;
        Node.Active = boost != null;
        if (boost == null) return;
        _InfoText.SafeSetText(GetStringFormat("+ {0}%", boost.PctImprovementProxy));
        if (_BuyButton != null) (_BuyButton.Icon, _BuyButton.Text) = (CurrencyIcon.Of(boost.CurrencyType) ?? "", $"{boost.PriceProxy}");
        _VideoButton.SafeSetActive(hasVideo && boost.CanAcquireViaCVA && App.IsVideoForItemAvailable(VideoRewardType.Prime));
    }

    /// <summary>Plays the video. It has been watched once the player has read what it brought.</summary>
    public void Watch(Action<string> report, Action watched)
    {
        var (app, boost) = (AppManager.Instance, Boost!);
        app.DoUnloadAssetsThen(() => app.PlayVideoForItem(VideoRewardType.Prime, isDone =>
        {
            if (!isDone)
            {
                Log.Info("******* video add failed");
                if (this != null) _VideoButton.SafeSetActive(false);
                return;
            }
            report(boost.ID ?? "");
            var gain = GetStringFormat("Team Boosted +{0}%", boost.PctImprovementProxy);
            UIScreenManager.TopScreenManager?.OpenDialog<DialogGenericMessage>(dialog =>
                dialog.SetupWithCallback(GetString("Boost Activated!"), gain, watched));
        }));
    }
}
