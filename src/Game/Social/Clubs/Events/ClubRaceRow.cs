namespace Korvanta.Social;

/// <summary>A club on its way, beside the others.</summary>
public sealed class ClubRaceRow : Component
{
    const float Others = 0.55f;

    public Label _Place = null!, _Name = null!, _Points = null!;
    public Slider _Way = null!;
    public Fade _Fade = null!;

    public void Set(LeaderboardEntry club, long most, bool isOwn)
    {
        (_Place.Text, _Name.Text, _Points.Text) = (club.Position.ToString(), club.Nickname ?? "", StringUtils.Number(club.Points));
        _Way.Value = club.Points / (float)Math.Max(1, most);
        _Fade.Alpha = isOwn ? 1 : Others;
    }
}
