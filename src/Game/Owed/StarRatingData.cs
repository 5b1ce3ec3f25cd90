namespace Korvanta.Superstars;

/// <summary>A number of stars to show, in steps of a half.</summary>
public class StarRatingData
{
    int _wholeStars;
    bool _halfStar;

    public StarRatingData() { }
    public StarRatingData(int wholeStars, bool halfStar) => Set(wholeStars, halfStar);
    public StarRatingData(double value) => SetStarValue(value);

    public void Set(int wholeStars, bool halfStar) =>
        (_wholeStars, _halfStar) = wholeStars < 0 ? (0, false) : (wholeStars, halfStar);

    public void SetStarValue(int wholeStars, bool halfStar) => Set(wholeStars, halfStar);

    public void SetStarValue(double starValue)
    {
        float value = (float)starValue;
        float whole = MathF.Floor(value);
        Set((int)whole, value - whole > 0);
    }

    public float GetStarValue() => _wholeStars + (_halfStar ? 0.5f : 0);
}
