namespace Korvanta.Superstars.Cards;

/// <summary>Stars that can be halves.</summary>
public sealed class StarRating : Component
{
    public List<Node> HalfStars = [], FullStars = [];

    public void Set(float rating)
    {
        for (var i = 0; i < HalfStars.Count; i++) HalfStars[i].Active = rating >= i + 0.5f;
        for (var i = 0; i < FullStars.Count; i++) FullStars[i].Active = rating >= i + 1;
    }
}
