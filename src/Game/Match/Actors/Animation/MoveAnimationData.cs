namespace Korvanta.Match.Actors;

/// <summary>A move at one height class: the victim's part first, then the attacker's.</summary>
public sealed class MoveAnimationData
{
    static MoveAnimationData() => AssetFile.Add(MoveFile.Ending, static file => new MoveAnimationData { participantInfo = MoveFile.Read(file.Bytes) });

    public WrestleMovePart[] participantInfo = [];

    /// <summary>With left and right exchanged.</summary>
    public MoveAnimationData Exchanged => field ??= Mirror.Of(this);

    /// <summary>Lets bundles know what such a file is.</summary>
    internal static void Register() { }
}
