namespace Korvanta.Social;

/// <summary>A place in a table of clubs or players.</summary>
public sealed class LeaderboardItem : Component
{
    public Label _TextRank = null!, _TextName = null!, _TextScore = null!;
    public Portrait? _Face;
    public ClubCrest? _Crest;

    /// <param name="isClub">Marks the row as the player's own, or his club's.</param>
    public void Set(string rank, string name, string score, bool isClub)
    {
        (_TextRank.Text, _TextName.Text) = (rank, name);
        _TextScore.Text = int.TryParse(score, out var points) ? StringUtils.Number(points) : score;
        Node.Need<Box>().Set("you", isClub);
        _Face.SafeSetActive(rank != "");
        FaceOf.Show(_Face, name);
    }

    /// <summary>The name is that of a club, which has no face.</summary>
    public void ShowCrest()
    {
        _Face.SafeSetActive(false);
        _Crest.SafeSetActive(true);
        if (_Crest != null) _Crest.Show(_TextName.Text);
    }
}
