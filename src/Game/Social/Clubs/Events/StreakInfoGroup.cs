using static Korvanta.Tevlin.Localization;

namespace Korvanta.Social;

/// <summary>What the next win brings, and the streak behind it where the layout has room for one.</summary>
public sealed class StreakInfoGroup : Component
{
    public Label _TextNextWin = null!, _TextNextWinPoints = null!;
    public Label? _TextWinStreak, _TextStreakExpires;

    public void Set(long points, int streak, TimeSpan expiresIn)
    {
        _TextNextWin.Text = GetString("Next Win");
        _TextNextWinPoints.Text = GetStringFormat("+{0}", StringUtils.Number(points));
        _TextWinStreak.SafeSetText(GetStringFormat("{0} WIN STREAK", streak));
        _TextStreakExpires.SafeSetText(GetStringFormat("EXPIRES IN {0}", StringUtils.GetTimeRemainingLabel(expiresIn)));
    }
}
