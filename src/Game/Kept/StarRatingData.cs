namespace Korvanta.Superstars;

public partial class StarRatingData
{
    public float GetStarValue() => _wholeStars + (_halfStar ? 0.5f : 0);
}
