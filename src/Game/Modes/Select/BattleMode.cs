using static Korvanta.Tevlin.Localization;
using static Korvanta.Tutorial.DialogPVPInstructions;

namespace Korvanta.Modes.Select;

/// <summary>The five for a battle in turns: against whoever is found, or once more against somebody known.</summary>
public sealed class BattleMode(bool isRematch) : RosterMode
{
    const string What = "PvP Battle";

    /// <summary>The lesson was shown: it counts as learnt once the battle begins.</summary>
    bool isExplained;

    public override StorylineRoster? Roster => RosterWith("Standard");

    public override string About => GetString("Five matches. Whoever wins three takes the battle.");

    static int Cost => App.Configuration.MiscAppConfig.PvPBattleSettingsData.PvPBattleMatchingLevels.GetPvPBattleStorylineEnergyCost();

    public override bool IsOwnChoice => !Helps.ChoosePVPRoster.Completed && !Helps.TowerEventSecondRosterSelection.Completed
        && !App.Configuration.MiscAppConfig.PvPBattleSettingsData.PopulateFirstPvPRosterAutomatically;

    public override void Show(ScreenSuperstarSelect screen)
    {
        screen._CostText.SafeSetText(GetStringFormat("{0} energy", Cost));
        screen._CostInfo.SafeSetActive(Cost > 0);
        screen._OwnStylesInfo.SafeSetActive(true);
    }

    public override void Explain(ScreenSuperstarSelect screen)
    {
        if (Helps.ChoosePVPRoster.Completed) return;
        screen.GetTopMostScreenManager().OpenDialog<DialogPVPInstructions>(dialog => dialog.Setup(PVPInstructionState.SELECT, null, null, null));
        isExplained = true;
    }

    public override void Begin(ScreenSuperstarSelect screen, bool isQuickSim)
    {
        if (isExplained) HelpManagerLogic.MarkStepAsComplete(Helps.ChoosePVPRoster);
        if (TeamOf(screen) is not { } five) return;
        var cost = Cost;
        Pay(screen, cost, What, () =>
        {
            User.MiscUserData.HasUserEverPlayedPvPMatch = true;
            User.PvPTeamData = five;
            return ["MiscUserData", "PvPTeamData"];
        }, () =>
        {
            if (isRematch && screen.RematchOpponentID != null)
                GameActions.GameActions.CreateRematchGame(screen.RematchOpponentID, battle => ShowBattle(screen, battle, cost));
            else
                GameActions.GameActions.StartRandomPvPBattle(battle => ShowBattle(screen, battle, cost), null, () => GiveBack(screen, cost));
        });
    }

    protected override bool CountsFor(EventDefinition running) => User.userClubData.UserHasValidClubData() && running.IsType(EventConfig.EventType.PVP);

    static void ShowBattle(ScreenSuperstarSelect screen, PvPBattleData? battle, int cost)
    {
        if (battle == null) GiveBack(screen, cost);
        else screen.GetTopMostScreenManager().OpenDialog<DialogPVP>(dialog => dialog.Setup(battle));
    }

    /// <summary>Nobody was found: the energy comes back.</summary>
    static void GiveBack(ScreenSuperstarSelect screen, int cost)
    {
        if (cost < 1)
        {
            screen.OnClickBack();
            return;
        }
        User.StorylineEnergyData.UseEnergy(-cost, "storyline", $"{What} refund no match", _ => screen.OnClickBack());
    }
}
