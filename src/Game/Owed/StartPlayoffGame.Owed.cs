using static Korvanta.Tevlin.Localization;

namespace Korvanta.Modes.Battles.Games;

/// <summary>Names the next opponent of the playoffs, when there is one.</summary>
public sealed class StartPlayoffGame : Component
{
    public Label? _TextOppoName, _TextProgress;

    public bool Set(UserData? opponent)
    {
        Node.Active = opponent != null;
        if (opponent == null) return false;
        _TextProgress.SafeSetText(GetStringFormat("Game {0}", 0));
        _TextOppoName.SafeSetText(opponent.Name);
        return true;
    }
}
