using Engine;
using Engine.Ui;

namespace Korvanta.RandomPlay;

/// <summary>Something to do on a visit, and words in the names of what leads there.</summary>
sealed record Errand(string Name, params string[] Way)
{
    /// <summary>First he looks after what he has.</summary>
    static readonly Errand[] chores =
    [
        new("free things", "Free", "Collect", "Objectives", "Achievement", "Gift", "OpenDraft", "DraftPick"),
        new("daily store", "_DailyStoreTile", "DialogDailyStore"),
        new("training", "_NavMenuRoster", "ScreenSuperstars", "ScreenSuperstarProfile", "_ImproveCard"),
    ];

    static readonly Errand[] outings =
    [
        new("title", "Championship", "TitleMatch"),
        new("story", "_NavMenuPlay", "_StorylinePlayItem", "CampaignListItem", "ChapterListItem", "StorylineListItem"),
        new("roster battle", "BrandBattle", "_BattleItem", "_BattleMediumItem", "ScreenEvent"),
        new("daily show", "_DailyButton", "OnClickDailyEvents", "CycleListItem", "CycleChapterListItem"),
        new("tower", "Tower"),
        new("club", "Club"),
        new("weekly show", "_LimitedStoriesTile", "_SpecialButton", "CycleListItem", "CycleChapterListItem"),
        new("battle", "PVP"),
    ];

    /// <summary>What he takes on, in its order; each day another outing comes first.</summary>
    public static Errand[] Day(Random luck, string? only)
    {
        var first = luck.Next(outings.Length);
        Errand[] all = [.. chores, .. outings[first..], .. outings[..first]];
        return only == null ? all : Array.FindAll(all, errand => errand.Name == only);
    }

    public bool IsServedBy(Widget widget) => Array.Exists(Way, PathOf(widget.Node).Contains);

    /// <summary>All names from the screen down, and the buttons' deeds.</summary>
    public static string PathOf(Node node)
    {
        var name = node.Get<Button>()?.Click.Method is { } deed ? $"{node.Name} {deed}" : node.Name;
        if (node.Get<Ui.UIScreen>() is { } screen) return $"{screen.GetType().Name}/{name}";
        return node.Parent == null ? name : $"{PathOf(node.Parent)}/{name}";
    }
}
