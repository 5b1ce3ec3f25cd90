using static Korvanta.Tevlin.Localization;
using State = Korvanta.Screens.Select.ScreenSuperstarSelect.eCharacterSelectState;

namespace Korvanta.Challenges;

/// <summary>The kind of match that earns an event's points, and the way to it.</summary>
static class EventActivity
{
    static AppManager App => AppManager.Instance;
    static UserData User => App.UserData;

    /// <summary>The word on the button that leads there.</summary>
    public static string CallFor(EventDefinition definition) => GetString(definition.GetEventConfig()?.TypeProxy switch
    {
        "PVP" => "FIGHT FOR US",
        "PRIME" => "TO THE BATTLE",
        "TOWER" => "CLIMB FOR US",
        _ => "PLAY FOR US"
    });

    /// <summary>What a player still lacks for it, or nothing.</summary>
    public static string? LockOf(EventDefinition definition)
    {
        var locks = App.Configuration.NewUserLockingData;
        return definition.GetEventConfig()?.TypeProxy switch
        {
            "LIMITEDTIME" when !locks.LimitedEventsUnlocked() => GetStringFormat("Reach User Level {0} to Unlock", locks.LimitedTimeStorylinesMinLevelProxy),
            "DAILYCYCLICAL" when !locks.DailyStoryLineEventsUnlocked() => GetStringFormat("Reach User Level {0} to Unlock", locks.DailyStorylinesMinLevelProxy),
            _ => null
        };
    }

    /// <param name="leaves">Runs as soon as it is certain that another screen opens.</param>
    public static void Start(UIScreenManager manager, EventDefinition definition, Action? leaves = null)
    {
        switch (definition.GetEventConfig()?.TypeProxy)
        {
            case "PVP":
                (App.Configuration.MiscAppConfig.TimeStartPvPCardItemLastClicked, App.Configuration.MiscAppConfig.HasUserClickedOnStartPvPYourTurnItem) = (TimeManager.Now(), true);
                leaves?.Invoke();
                Choose(manager, isPVP: true, isTower: false);
                break;
            case "PRIME":
                leaves?.Invoke();
                manager.OpenScreen("ScreenEvent", true);
                GameAnalytics.ReportNavButtonPressed("Your Turn Card", "Prime Event", false);
                break;
            case "LIMITEDTIME": OpenStories(manager, UserStorylineData.CAMPAIGNID_LIMITEDTIME, "Special Event", leaves); break;
            case "DAILYCYCLICAL": OpenStories(manager, UserStorylineData.CAMPAIGNID_DAILYCYCLICAL, "Daily Event", leaves); break;
            case "TOWER": OpenTower(manager, leaves); break;
        }
    }

    static void OpenStories(UIScreenManager manager, string campaign, string name, Action? leaves)
    {
        User.UserStorylineData.CurrentCampaignID = campaign;
        leaves?.Invoke();
        manager.OpenScreen("ScreenCycles", true);
        GameAnalytics.ReportNavButtonPressed("Your Turn Card", name, false);
    }

    static void OpenTower(UIScreenManager manager, Action? leaves)
    {
        var tower = User.UserTowerBattleData;
        if (tower.CanLocalUserStartANewTowerBattleGameRightNow())
        {
            var price = tower.GetCostToStartTowerGame();
            if (price != null && !User.IsEnoughCurrency(price.TypeProxy, price.CostProxy)) price = price.BackupPriceObjectCurrency ?? price;
            if (price == null) SetUp();
            else if (!User.IsEnoughCurrency(price.TypeProxy, price.CostProxy)) manager.OpenDialog<DialogNotEnoughCurrency>(dialog => dialog.Set([price.TypeProxy!]));
            else Persistence.Currency.SpendCurrency(User, price.TypeProxy!, price.CostProxy, ["UserTowerBattleData"], reply =>
            {
                if (reply.ResponseStatus == GameServer.ResponseStatus.NO_ERROR) SetUp();
            });
            return;
        }
        if (tower.ShouldLocalUserBeChoosingARosterInCurrentTowerBattle()) ToTheLift();
        else tower.UpdateTowerBattleDataAsNeededBeforeAllowingUserIntoBattleUIScreen(Battle, Battle, () => Log.Error("The tower battle could not be brought up to date"));

        void SetUp() => tower.SetUpAndSaveANewUserTowerBattleGame(ToTheLift);
        void Battle() => manager.OpenDialog<DialogPVP>(dialog => dialog.SetupForTowerBattle());
        void ToTheLift()
        {
            leaves?.Invoke();
            Choose(manager, isPVP: false, isTower: true);
        }
    }

    static void Choose(UIScreenManager manager, bool isPVP, bool isTower) => manager.OpenScreenWithCallback<ScreenSuperstarSelect>("ScreenSuperstarSelect", true,
        screen => screen?.SetMode(State.STORY_ROSTER, "ScreenHome", null, null, isPVP, false, isTower), false);
}
