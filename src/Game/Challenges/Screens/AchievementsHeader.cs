namespace Korvanta.Challenges;

/// <summary>The word above a list of goals.</summary>
public sealed class AchievementsHeader : Component
{
    public Label _TextName = null!;

    public void Set(string name) => _TextName.Text = name;
}
