using Engine;
using Engine.Ui;

namespace Korvanta.RandomPlay;

/// <summary>Something to do on a visit, and words in the names of what leads there.</summary>
sealed record Errand(string Name, params string[] Way)
{
    public static readonly Errand[] All =
    [
        new("free things", "Free", "Collect", "Objectives", "Achievement", "Gift", "OpenDraft", "DraftPick"),
        new("title", "Championship", "TitleMatch"),
        new("story", "_NavMenuPlay", "_StorylinePlayItem", "CampaignListItem", "ChapterListItem", "StorylineListItem"),
        new("roster battle", "BrandBattle", "_BattleItem", "_BattleMediumItem", "ScreenEvent"),
        new("training", "ScreenSuperstars", "OnClickSuperstars", "ScreenSuperstarProfile", "_ImproveCard"),
        new("tower", "Tower"),
        new("daily show", "_DailyButton", "OnClickDailyEvents", "CycleListItem", "CycleChapterListItem"),
        new("story", "_NavMenuPlay", "_StorylinePlayItem", "CampaignListItem", "ChapterListItem", "StorylineListItem"),
        new("battle", "PVP"),
        new("club", "Club"),
        new("weekly show", "_LimitedStoriesTile", "_SpecialButton", "CycleListItem", "CycleChapterListItem"),
        new("daily store", "_DailyStoreTile", "DialogDailyStore"),
    ];

    public bool IsServedBy(Widget widget) => Array.Exists(Way, PathOf(widget.Node).Contains);

    /// <summary>All names from the screen down, and the buttons' deeds.</summary>
    public static string PathOf(Node node)
    {
        var name = node.Get<Button>()?.Click.Method is { } deed ? $"{node.Name} {deed}" : node.Name;
        if (node.Get<Ui.UIScreen>() is { } screen) return $"{screen.GetType().Name}/{name}";
        return node.Parent == null ? name : $"{PathOf(node.Parent)}/{name}";
    }
}
