namespace Korvanta.Match.Actors;

// For tools and scenes that try things out; no match calls these.
public partial class FieldingManager
{
    public void ResetForNewMove(float playTime)
    {
        foreach (var wrestler in Everybody) wrestler.ResetForNewMove(playTime);
    }
}
