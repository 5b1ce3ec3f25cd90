namespace Korvanta.Modes.Battles.Dialogs;

/// <summary>How one bout of a roster battle went, small: who met whom, who fades, and a word on it.</summary>
public sealed class BoutResult : Component
{
    /// <summary>From the outside inwards; a single bout needs one of each.</summary>
    public List<Portrait> _Mine = [], _Theirs = [];
    public Marks? _Result;
    public Label? _Headline;

    public void Set(IReadOnlyList<RosterPlayer?> mine, IReadOnlyList<RosterPlayer?> theirs, bool isWon, string headline)
    {
        Show(_Mine, mine, !isWon);
        Show(_Theirs, theirs, isWon);
        if (_Result != null) _Result.Results = isWon ? "W" : "L";
        _Headline.SafeSetText(headline);
    }

    static void Show(List<Portrait> faces, IReadOnlyList<RosterPlayer?> fighters, bool isLost)
    {
        foreach (var (i, face) in faces.Index())
        {
            var star = fighters.ElementAtOrDefault(i)?.PlayerData();
            face.Node.Active = star != null;
            if (star == null) continue;
            (face.Photo, face.Brand) = (star.BasePhotoName ?? "", star.GetPlayerFactionString());
            face.Box.Set("lost", isLost);
        }
    }
}
