namespace Korvanta.Core;

/// <summary>Who is about to meet whom: the picture of the way into a match.</summary>
public sealed class LoadingPoster : Component
{
    public Versus _Ground = null!;
    public Portrait _User = null!, _Opponent = null!;
    public Label _UserName = null!, _OpponentName = null!;

    public void Show(GameData match)
    {
        Node.Active = true;
        _Ground.Left = Bill(match.Active(user: true), _User, _UserName);
        _Ground.Right = Bill(match.Active(user: false), _Opponent, _OpponentName);
    }

    /// <summary>Tells his brand.</summary>
    static string Bill(GameWrestler wrestler, Portrait picture, Label name)
    {
        var star = wrestler.Data.PlayerData();
        (picture.Photo, name.Text) = (star?.BasePhotoName ?? "", star?.Fullname ?? "");
        return star?.GetPlayerFactionString() ?? "";
    }
}
