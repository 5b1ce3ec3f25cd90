namespace Korvanta.Match.Arena;

public sealed partial class FindHitSubMesh
{
    /// <summary>-1 for none.</summary>
    public int GetHitSubMesh(Hit hitInfo)
    {
        var sum = 0;
        return Array.FindIndex(subMeshFaceCountList, count => hitInfo.Triangle < (sum += count));
    }
}
