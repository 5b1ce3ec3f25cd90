namespace Korvanta.Home;

/// <summary>What one making of the list of cards has found so far. Its cards keep it.</summary>
sealed class YourTurnBuildState
{
    public required int userLevel;
    public required DateTime now;
    public required bool hasValidClubData;
    public PvPBattleList? battleList;

    /// <summary>A card has the pointer, and no later one may take it.</summary>
    public bool disableHelp;

    /// <summary>The room inside the club event's card, when there is one.</summary>
    public Node? clubEventTransform;
    public bool clubEventHelpActive, bClubEventTransformAdded;

    /// <summary>The long story is all there is to tell, and gets the larger card.</summary>
    public bool showOnlyPermanentCampaignCard = true;

    public bool hasEnoughSuperstarsForPvP, hasNoPvPMatchesInProgressAndUnderMaxLevel, hasAlreadyClickedOnStartPvP;

    public IEnumerable<PvPBattleMetaData> Battles => battleList?.ToList() ?? [];

    /// <summary>Who has not battled yet, or has no battle running early in the game, is asked at the front of the list until he has had a look.</summary>
    public bool IsBattleUrged(bool hasEverBattled) => (!hasEverBattled || hasNoPvPMatchesInProgressAndUnderMaxLevel) && !hasAlreadyClickedOnStartPvP;

    /// <summary>The room in the club event's card while the event is of this type.</summary>
    public Node? RoomFor(SecureString eventType) =>
        clubEventTransform != null && App.Configuration.EventsList.IsEventActive(eventType) ? clubEventTransform : null;

    /// <summary>The same, and the room counts as taken.</summary>
    public Node? Nest(SecureString eventType)
    {
        var room = RoomFor(eventType);
        bClubEventTransformAdded |= room != null;
        return room;
    }

    /// <summary>The same, unless it is taken already.</summary>
    public Node? NestOnce(SecureString eventType) => bClubEventTransformAdded ? null : Nest(eventType);

    /// <summary>A tap on the card with the pointer ends the helps of this list.</summary>
    public Action<bool> Guided(Action<bool> action) => helpActive =>
    {
        disableHelp |= helpActive;
        action(helpActive);
    };
}
