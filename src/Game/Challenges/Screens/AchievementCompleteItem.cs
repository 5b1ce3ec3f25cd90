namespace Korvanta.Challenges;

/// <summary>A goal reached for good.</summary>
public sealed class AchievementCompleteItem : Component
{
    public Label _TextTitle = null!;

    public void Set(AchievementItem? achievement) => _TextTitle.Text = achievement?.Name ?? "";
}
