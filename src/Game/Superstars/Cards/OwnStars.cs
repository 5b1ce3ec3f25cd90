namespace Korvanta.Superstars.Cards;

/// <summary>The player's strongest superstars stand in the portraits below it. Where he has fewer, those remain whom the layout names.</summary>
public sealed class OwnStars : Component
{
    public List<Portrait> _Own = [];

    protected override void Shown()
    {
        if (App?.UserData?.RosterData is not { } roster) return;
        var photos = roster.Strongest().Select(static star => star.BasePhotoName ?? "").Concat(_Own.ConvertAll(static portrait => portrait.Photo));
        foreach (var (portrait, photo) in _Own.Zip([.. photos.Distinct()])) portrait.Photo = photo;
    }
}
