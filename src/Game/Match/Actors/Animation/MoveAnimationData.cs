namespace Korvanta.Match.Actors;

/// <summary>A move at one height class: the victim's part first, then the attacker's.</summary>
public sealed class MoveAnimationData
{
    static MoveAnimationData() => AssetFile.Add(MoveFile.Ending, static file =>
    {
        var parts = MoveFile.Read(file.Bytes);
        return new MoveAnimationData { participantInfo = parts, HasEnds = Array.Exists(parts, static part => part.alternativeOutcomes.Length > 0) };
    });

    /// <summary>End the names of a move's other versions.</summary>
    public static readonly string[] Times = ["Again", "Again2", "Again3"];

    public WrestleMovePart[] participantInfo = [];

    /// <summary>It came with other ends of its own.</summary>
    bool HasEnds { get; init; }

    /// <summary>Its other ways, which take turns with this one.</summary>
    public MoveAnimationData[] Others { get; private set; } = [];

    /// <summary>How those do it who have a way of their own, by their ids.</summary>
    public Dictionary<string, MoveAnimationData> Own { get; } = [];

    /// <summary>With left and right exchanged.</summary>
    public MoveAnimationData Exchanged => field ??= Mirror.Of(this);

    /// <summary>Without the wind-up, which has been seen; itself if it is no whip.</summary>
    public MoveAnimationData Shortened => field ??= Shortcut.Of(this) ?? this;

    /// <summary>So many seconds of the whole move are over when it begins.</summary>
    public float Begun { get; init; }

    public void Take(IEnumerable<MoveAnimationData> others, IEnumerable<(string Who, MoveAnimationData? Way)> own)
    {
        Others = [.. others];
        foreach (var (who, way) in own)
            if (way != null) Own[who] = way;
        ShareEnds();
    }

    /// <summary>Whatever a move looks like, it turns to the ends that this one has now, unless it came with its own.</summary>
    public void ShareEnds()
    {
        foreach (var other in Own.Values.Concat(Others).Where(static other => !other.HasEnds))
            for (var i = 0; i < participantInfo.Length; i++) other.participantInfo[i].alternativeOutcomes = participantInfo[i].alternativeOutcomes;
    }

    /// <summary>Lets bundles know what such a file is.</summary>
    internal static void Register() { }
}
