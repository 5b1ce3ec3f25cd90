namespace Korvanta.Modes.Battles.Games;

/// <summary>A card for a game that waits for the player.</summary>
public class CurrentGamesChild : Component
{
    public Label? _TextInning, _TextOppoName, _TextOppoClub;

    /// <summary>Tells whether the card shows.</summary>
    public virtual bool Set(GameMetaData? gameMetaData) => true;

    public virtual bool SetupFromMetadata() => false;

    public virtual void LoadGame() { }
}
