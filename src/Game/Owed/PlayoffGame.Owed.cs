using static Korvanta.Tevlin.Localization;

namespace Korvanta.Modes.Battles.Games;

/// <summary>A card for a game of the playoffs. No list holds such games yet.</summary>
public sealed class PlayoffGame : CurrentGamesChild
{
    public Label? _TextProgress;

    public override bool Set(GameMetaData? gameMetaData)
    {
        base.Set(gameMetaData);
        Node.Active = gameMetaData != null;
        if (gameMetaData == null) return false;
        SetupFromMetadata();
        _TextProgress.SafeSetText(GetStringFormat("Game {0}", 0));
        return true;
    }

    public void OnClickPlay(Button me) => LoadGame();
}
