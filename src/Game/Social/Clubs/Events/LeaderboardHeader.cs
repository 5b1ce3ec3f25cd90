namespace Korvanta.Social;

/// <summary>The words above the columns of a ranking.</summary>
public sealed class LeaderboardHeader : Component
{
    public Label _TextTitle = null!;

    public void Set(string title) => _TextTitle.Text = title;
}
