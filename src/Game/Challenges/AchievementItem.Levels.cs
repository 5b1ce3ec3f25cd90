using static Korvanta.Tevlin.Localization;

namespace Korvanta.Challenges;

public partial class AchievementItem
{
    internal string? BoxOf(EUserAchievementLevel level) => level switch
    {
        EUserAchievementLevel.Bronze => BronzeRewardBoxIDProxy,
        EUserAchievementLevel.Silver => SilverRewardBoxIDProxy,
        _ => GoldRewardBoxIDProxy,
    };

    internal int TargetOf(EUserAchievementLevel level) => level switch
    {
        EUserAchievementLevel.Bronze => Bronze,
        EUserAchievementLevel.Silver => Silver,
        _ => Gold,
    };

    /// <summary>What is counted, since the name only hints at it.</summary>
    internal string GetGoalText()
    {
        var goal = AchievementTypeProxy switch
        {
            "WINMATCHES" => GetString("Matches won"),
            "COMPLETESTORYLINE" => GetString("Stories won"),
            "COMPLETECHAPTER" => GetString("Chapters won"),
            "CAPTURECHAMPIONSHIPS" => GetString("Titles held"),
            "EVENTCASH" => GetString("Event cash earned"),
            "STORYLINECASH" => GetString("Story cash earned"),
            "BRANDBATTLEWINS" => GetString("Brand battles won"),
            "SUPERSTARSUNLOCKED" => GetString("Superstars signed"),
            [.. "GETXWRESTLERSTO", var stars, 'S', 'T', 'A', 'R', 'S'] => GetStringFormat("Superstars with {0} stars", stars),
            _ => "",
        };
        return GetFilterText() is { } filter ? $"{goal}: {filter}" : goal;
    }

    string? GetFilterText() => AchievementTypeSecondaryProxy switch
    {
        "MEN" => GetString("Men"),
        "WOMEN" => GetString("Women"),
        "TAGTEAM" => GetString("Tag Team"),
        "POWERHOUSE" => GetString("Powerhouse"),
        "HIGHFLYER" => GetString("High Flyer"),
        "SPECIALIST" => GetString("Specialist"),
        "CUNNING" => GetString("Cunning"),
        "CHARISMATIC" => GetString("Charismatic"),
        "FEN" => "Fen",
        "VEXMOOR" => "Vexmoor",
        "QXL" => "QXL",
        "CLASSIC" => "Classic",
        "HALLOFFAME" => "ZAV",
        "FACTIONTARSEL" => "Tarsel",
        "COMMON" => GetString("Bronze"),
        "UNCOMMON" => GetString("Silver"),
        "RARE" => GetString("Gold"),
        "ULTRARARE" => GetString("Prime"),
        "EPIC" => GetString("Legendary"),
        _ => null,
    };
}
