namespace Korvanta.Match.Actors;

/// <summary>Holds the superstars' models while they are needed.</summary>
public sealed partial class PlayerVisualsManager : Component
{
    public AssetRequest? GetRequestForName(string modelName) => null;
}
