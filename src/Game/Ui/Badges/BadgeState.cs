namespace Korvanta.Ui.Badges;

/// <summary>What a badge is drawn with; each piece may be missing.</summary>
public struct BadgeState
{
    public Node? badgeLockIcon, badgePlusIcon, badgeSaleIcon, badgeRedBanner, badgeGreenBanner, badgeBlueBanner, badgeGreyBanner;
    public Label? alertLabel;

    public EBadgeState State { get; set; }

    public void UpdateBadgeState(EBadgeState currentState)
    {
        State = currentState;
        var word = currentState switch { EBadgeState.CLUBEVENT => "!", EBadgeState.NEWFEATURE => "New", _ => "" };
        alertLabel.SafeSetText(word);
        if (word != "") alertLabel.SafeSetActive(true);
        badgeLockIcon.SafeSetActive(currentState == EBadgeState.LOCKED);
        badgePlusIcon.SafeSetActive(currentState == EBadgeState.NEW);
        badgeSaleIcon.SafeSetActive(currentState == EBadgeState.SALE);
        badgeRedBanner.SafeSetActive(currentState is EBadgeState.NEW or EBadgeState.SALE or EBadgeState.CLUBEVENT or EBadgeState.NEWFEATURE);
        badgeBlueBanner.SafeSetActive(false);
        badgeGreyBanner.SafeSetActive(currentState == EBadgeState.LOCKED);
    }
}
