using System.Globalization;
using System.Xml.Linq;
using Calendar = Korvanta.Server.Content.Calendar;

namespace Korvanta.ContentBuilder.Tables;

/// <summary>What the game asks for by name or in a certain number, without saying so in its records.</summary>
sealed class Demands(IReadOnlyList<XElement> files, Faults faults)
{
    static readonly (string Record, string Member, string[] Values)[] named =
    [
        ("PlayerData", "ID", ["73", "121", "132"]),
        ("UpsellItem", "Type", Enum.GetNames<Economy.Store.UpsellItemType>()),
        ("Accolade", "ID", ["Points", "Energy", "Timer", "Forgive"]),
        ("AccoladeTier", "Tier", ["Bronze", "Silver", "Gold"]),
        ("RewardBox", "ID", ["DAILY", "ChoiceFen", "ChoiceVX", "ChoiceClassic", "ChoiceQXL"]),
        ("CampaignData", "ID", ["1", "2", "3", "4", "5", "6"]),
        ("SingleStarCost", "StarNumber", ["2", "3", "4", "5", "6", "7"]),
        ("WrestleMoveInfo", "id",
        [
            "ForearmStrike", "BackElbowStrike", "ShinKick", "RightLeftHookCombo", "QuickRightUppercut",
            "BackhandChop", "KneeToFace", "BackKick", "ShoulderBlock", "EuropeanUppercut", "BigSlowHookRight",
            "SoleKick", "WindmillPunch", "DoubleAxeHandle", "BigBoot", "HeadlockPunch",
            "WhipIntoRope", "WhipIntoCorner", "S2BounceCrossbody", "S2BounceEnzuigiri", "S2BounceSpinBackKick", "S2BounceDropkick",
            "S2BounceRoundhouseKick", "S2BounceSimoanDrop", "S2BounceBigBoot", "S2BounceHeelKick", "S2BounceClothesline",
            "S2BounceReverseElbow", "S2CornerChestSlap",
            "DivingElbowDrop", "ScissorKick", "DivingLegDrop", "SpinKick", "SitoutDDT", "RunningSenton", "SitoutPowerbomb",
            "BridgingGermanSuplex", "SwingingSideSlam", "HeadscissorsTakedown", "SamoanSplash",
            "SplitLegMoonsault", "SomersaultLegDrop", "SitoutFacebuster", "BellyBackNeckBreaker",
            "Pinfall", "LowBlowPunch", "TagTeamTagIn", "TagTeamJumpIn", "TagTeamSneakIn", "TagTeamSneakJumpIn",
        ]),
    ];

    readonly ILookup<string, XElement> records = files.SelectMany(file => file.Descendants())
        .ToLookup(element => element.Annotation<Type>()?.Name ?? element.Name.LocalName);

    public void Check()
    {
        foreach (var (record, member, values) in named)
            foreach (var missing in values.Except(records[record].Select(element => Read(element, member))))
                Report(record, missing!, "is missing; the game asks for it by this name");

        foreach (var pack in records["HealthPack"])
            if ((Read(pack, "Roster") == "true" ? "RosterHealth" : "Health") + Read(pack, "ID") is var box && !records["RewardBox"].Any(element => Read(element, "ID") == box))
                Report("HealthPack", box, "this health pack has no box");

        var achievements = records["AchievementItem"].Select(item => int.Parse(Read(item, "ID")!, CultureInfo.InvariantCulture)).Order().ToList();
        if (!achievements.SequenceEqual(Enumerable.Range(0, achievements.Count)))
            Report("AchievementItem", "ID", "must count from 0 without gaps: players' records are kept by position");

        var links = records["DeepLinkingData"].SelectMany(element => element.Elements()).Select(link => link.Value).ToHashSet();
        foreach (var objective in records["Objective"])
            if (Read(objective, "GoButtonMenuLink") is { Length: > 0 } link && !links.Contains(link)) Report(Read(objective, "ID")!, "GoButtonMenuLink", $"there is no link \"{link}\"");

        foreach (var word in records["BadWords"].SelectMany(list => list.Descendants("string")))
            if (word.Value.Trim().Length == 0 || word.Value != word.Value.ToLowerInvariant()) Report("BadWords", word.Value, "must be a word in small letters");

        CheckCalendar("EventDefinition", "EventStartDate", "EventEndDate", "event");
        CheckCalendar("Chapter", "EventStartDate", "EventEndDate", "visiting chapter");
    }

    /// <summary>Something must be running whenever a player looks.</summary>
    void CheckCalendar(string record, string start, string end, string what)
    {
        var file = files.First(file => file.Descendants().Any(element => element.Annotation<Type>()?.Name == record)).ToString();
        for (var now = Calendar.FirstWeek.AddDays(7).AddHours(18); now < Calendar.FirstWeek.AddDays(56); now = now.AddDays(1))
        {
            var runs = XElement.Parse(Calendar.Apply(file, now)).Descendants().Any(element =>
                Date(element, start) is { } from && Date(element, end) is { } to && from <= now && now <= to);
            if (runs) continue;
            Report(record, start, $"no {what} runs at {now:dddd d MMMM, HH:mm}");
            return;
        }
    }

    static DateTime? Date(XElement element, string member) =>
        DateTime.TryParseExact(Read(element, member), "MM/dd/yyyy HH:mm", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;

    static string? Read(XElement element, string member) => (string?)element.Attribute(member) ?? (string?)element.Element(member);

    void Report(string id, string member, string text) => faults.Add("content", id, member, text);
}
