namespace Korvanta.Match.Sim;

/// <summary>All moves of the game.</summary>
public class MoveDataList : Serializable<MoveDataList>
{
    Dictionary<string, WrestleMoveInfo>? byID;
    WrestleMoveInfo[]? moves;

    public string? Perforce { get; set; }

    public WrestleMoveInfo[]? Moves
    {
        get => moves;
        set
        {
            moves = value;
            byID = null;
        }
    }

    /// <summary>The first move with this id, in exactly this spelling.</summary>
    public WrestleMoveInfo? Get(string? animationID)
    {
        if (string.IsNullOrEmpty(animationID) || moves == null) return null;
        if (byID == null)
        {
            byID = [];
            foreach (var move in moves)
                if (move.id != null) byID.TryAdd(move.id, move);
        }
        return byID.GetValueOrDefault(animationID);
    }

    public void Validate()
    {
        if (moves == null)
        {
            Log.Error("WrestleMoveManager: Moves is null!");
            return;
        }
        for (int i = 0; i < moves.Length; i++)
            if (string.IsNullOrEmpty(moves[i].id)) Log.Error($"WrestleMoveManager: Move ID is empty for move index {i}");
    }
}
