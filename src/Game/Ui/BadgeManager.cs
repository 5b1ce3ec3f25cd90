namespace Korvanta.Ui;

public enum EBadgeState { NONE, LOCKED, NEW, SALE, CLUBEVENT, NEWFEATURE }

/// <summary>One rule that says whether a badge is due.</summary>
public abstract class BadgeDefinition : Component
{
    public abstract bool IsValid();

    /// <summary>Reads what the rule needs.</summary>
    public abstract void SetReferences();
}

/// <summary>The badge of a menu entry: the first rule that holds decides what it shows.</summary>
public sealed class BadgeManager : Component
{
    public bool forceDisable { get; set; }
    public BadgeDefinition? saleBadgeDefinition, newBadgeDefinition, lockedBadgeDefinition, newClubEventDefinition, clubEventHeaderDefinition,
        clubChatIndicatorDefinition, SaleDefinition;
    public BadgeState badgeState;

    public void RefreshBadge() => UpdateBadgeState(
        Holds(lockedBadgeDefinition) ? EBadgeState.LOCKED
        : Holds(newBadgeDefinition) || Holds(clubChatIndicatorDefinition) ? EBadgeState.NEW
        : Holds(newClubEventDefinition) || Holds(clubEventHeaderDefinition) ? EBadgeState.CLUBEVENT
        : Holds(saleBadgeDefinition) || Holds(SaleDefinition) ? EBadgeState.SALE
        : EBadgeState.NONE);

    public void UpdateBadgeState(EBadgeState state) => badgeState.UpdateBadgeState(state);

    static bool Holds(BadgeDefinition? rule) => rule != null && rule.IsValid();
}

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
