namespace Korvanta.Match.Actors;

/// <summary>Hears the dust of clips that raise some; there is none in this ring.</summary>
public sealed class DirtFXAnimEventStubs : Component
{
    public void DirtStart() { }
    public void DirtStop() { }
}
