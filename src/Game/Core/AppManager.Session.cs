namespace Korvanta.Core;

/// <summary>What screens tell one another. It lasts as long as the process.</summary>
public sealed partial class AppManager
{
    /// <summary>The match being played, or the one that is about to start.</summary>
    public GameData? ActiveGame { get; set; }

    /// <summary>A gift for coming back waits to be shown.</summary>
    public bool LoginGiftAvailable { get; set; }

    /// <summary>How often the menus were entered since the start.</summary>
    public static int NumberOfLaunches { get; set; }

    /// <summary>The player has been led to the free offers by an objective.</summary>
    public bool hasSeenFreeOffer { get; set; }

    /// <summary>The store opens on its exclusive packs.</summary>
    public bool FromExclusive { get; set; }

    public DateTime LastGlobalChatPostTime { get; set; }
    public string LastChatScreenViewed { get; set; } = "";

    /// <summary>Matches show a wrestler's health as a number instead of a word.</summary>
    public bool ShowHealthStatusAsNumber { get; set; }

    /// <summary>The sign-in of the platform has been withdrawn.</summary>
    public bool ShouldDeleteAppleSession { get; set; }
}
