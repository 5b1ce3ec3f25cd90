namespace Korvanta.Match.Arena;

public sealed partial class FindHitMaterial
{
    public Material? GetHitMaterial(Hit hitInfo)
    {
        var piece = findHitSubMesh != null ? findHitSubMesh.GetHitSubMesh(hitInfo) : -1;
        if (piece < 0) return null;
        return meshFilter!.Mesh!.Pieces.Length > 0 ? meshFilter.Mesh.Pieces[piece].Material : meshFilter.ShownMaterial;
    }
}
