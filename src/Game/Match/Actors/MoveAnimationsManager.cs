namespace Korvanta.Match.Actors;

/// <summary>Holds the moves' animations while they are needed.</summary>
public sealed partial class MoveAnimationsManager : Component
{
    /// <summary>The bundle of a move, which also holds the calls of its name.</summary>
    public AssetRequest? GetRequestForAudio(string moveID) => null;
}
