using Engine;
using Engine.Ui;
using Korvanta.Core;
using Korvanta.Data;
using Korvanta.Economy.Store;
using Korvanta.Match.Flow;
using Korvanta.Modes.Story;
using Korvanta.Ui;
using Korvanta.Ui.Tutorial;
using Vector2 = Engine.Vector2;

namespace Korvanta.RandomPlay;

/// <summary>Comes every day and wants to get on: where the game points he goes, else to its brightest button, and of several to the one he has used least.</summary>
sealed class Regular : Guest
{
    /// <summary>Ways out of the game or into somebody else's purse.</summary>
    static readonly string[] shunned =
        ["DialogExitPrompt", "DialogSettings", "ScreenSettings", "GoldStore", "Resign", "Delete", "Logout", "LogOut", "Leave", "Kick", "Block", "Resend", "Facebook", "Language", "Reset", "WatchVideo"];

    const double Bright = 8;

    readonly Dictionary<string, int> touched = [];
    readonly List<FEHelpIndicatorItem> pointers = [];
    readonly Dictionary<string, int> refusals = [];
    Autoplay? hands;
    string latest = "";
    bool refused;

    protected override float Pause => 0.4f;
    protected override bool IsBusy => GameplayManager.Instance != null || AppManager.Instance?.UserData?.UserStorylineData.bIsInStorylineMatch == true;

    protected override void Act(List<Target> targets)
    {
        if (hands == null) hands = Node.Add<Autoplay>();
        if (GameplayManager.Instance != null) return; // his hands play
        if (screens.Exists(static screen => screen is DialogExitPrompt))
        {
            Input.Press(Key.Escape);
            return;
        }
        if (Input.Focus != null)
        {
            Input.Type("Ziva!");
            Input.Press(Key.Enter);
            return;
        }
        NoteRefusal();
        pointers.Clear();
        Scenes.GetAll(pointers);
        var choices = targets.FindAll(static target =>
            target.Widget is Button && !Array.Exists(shunned, target.Name.Contains) && !CostsMoney(target.Widget.Node));
        if (choices.Count == 0) choices = targets;
        if (choices.Count == 0) return;
        // What leads on stays good however often it was pressed; all else he has seen soon.
        var chosen = choices.MaxBy(target => Draw(target) * (0.5 + luck.NextDouble()) / Math.Pow(1 + touched.GetValueOrDefault(target.Name), Draw(target) >= Bright ? 0.5 : 1));
        touched[chosen.Name] = touched.GetValueOrDefault(chosen.Name) + 1;
        Input.Tap(chosen.At);
        diary.Did("tap", chosen.Name);
        latest = chosen.Name;
    }

    /// <summary>A button that only tells him what he lacks has led him astray.</summary>
    void NoteRefusal()
    {
        var refusal = screens.Find(static screen => screen is DialogNotEnoughCurrency or DialogNotEnoughGoldBuyNow or DialogBuyEnergyRefill);
        if (refusal != null && !refused) refusals[latest] = refusals.GetValueOrDefault(latest) + 1;
        refused = refusal != null;
    }

    protected override void Leave()
    {
        if (AppManager.Instance?.UserData is not { RosterData: not null } user) return;
        var stats = user.UserStatsData;
        string Stories(UserStorylineData record) => $"{record.HighestChapterCompletedIndex + 1}.{record.HighestStorylineCompletedIndex + 1}";
        diary.Sum = $"level {user.GetLevel()}, {user.RosterData.UnlockedPlayers.Count} superstars, {stats.OverallMatchesWon} of "
            + $"{stats.OverallMatchesWon + stats.OverallMatchesLost} matches won; stories {Stories(user.FenStorylineData)} {Stories(user.VexmoorStorylineData)} "
            + $"{Stories(user.OpenStorylineData)}, titles {user.ChampionshipStorylineData.HighestChapterCompletedIndex + 1}; "
            + $"battles {stats.PvPBattleWinsProxy} of {stats.PvPBattleWinsProxy + stats.PvPBattleLossesProxy}, roster battles {stats.BrandBattleWinsProxy} of "
            + $"{stats.BrandBattleWinsProxy + stats.BrandBattleLossesProxy}, tower floors {user.UserTowerBattleData.LevelsCompletedAllTime}, "
            + $"club {user.userClubData.club?.name ?? "none"}; cash {user.GetSecureCurrency("SOFT")}, gold {user.GetSecureCurrency("HARD")}, energy {user.GetSecureCurrency("STORYLINE_ENERGY")}"
            + $"; most used {string.Join(", ", touched.OrderByDescending(static button => button.Value).Take(8).Select(static button => $"{button.Key} {button.Value}"))}"
            + string.Concat(refusals.Select(static refusal => $"; turned away {refusal.Value} x after {refusal.Key}"));
    }

    /// <summary>How much a button invites.</summary>
    double Draw(Target target)
    {
        var style = target.Widget.Box.Style ?? "";
        var isPointedAt = pointers.Exists(pointer => IsNear(pointer.Node, target.Widget));
        return (isPointedAt ? 30 : 1) * (style.Contains("go") ? Bright : style.Contains("close") || style.Contains("back") ? 0.5 : style.Contains("quiet") ? 1 : 2);
    }

    static bool CostsMoney(Node node)
    {
        if (node.Get<Worded>()?.Text.Contains('$') == true) return true;
        foreach (var child in node.Children)
            if (CostsMoney(child)) return true;
        return false;
    }

    /// <summary>A pointer stands in the button that it means, or right beside it.</summary>
    static bool IsNear(Node pointer, Widget widget)
    {
        var node = pointer;
        for (var above = 0; node != null && above < 4; above++, node = node.Parent)
            if (node == widget.Node || above is 1 or 2 && node == widget.Node.Parent) return true;
        return false;
    }
}
