namespace Korvanta.Ui.Badges;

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
