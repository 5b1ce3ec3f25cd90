namespace Korvanta.Tutorial;

public static partial class HelpManagerLogic
{
    public static bool UpdateRosterListItemTrainingHelp() => Record is { RosterTrainingIntroduction.Completed: false };
}
