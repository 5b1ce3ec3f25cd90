namespace Korvanta.Match.Arena;

/// <summary>Tells what the piece of a mesh that a ray has hit is made of.</summary>
public sealed class FindHitMaterial : Component
{
    /// <summary>Empty: that of its own node.</summary>
    public Shape? meshFilter;

    FindHitSubMesh? findHitSubMesh;

    protected override void Started()
    {
        if (meshFilter == null) meshFilter = Node.Get<Shape>();
        if (meshFilter == null) ADebug.Log("FindHitMaterial.Start: could not find MeshFilter!");
        else (findHitSubMesh = Node.Add<FindHitSubMesh>()).meshFilter = meshFilter;
    }

    public Material? GetHitMaterial(Hit hitInfo)
    {
        var piece = findHitSubMesh != null ? findHitSubMesh.GetHitSubMesh(hitInfo) : -1;
        if (piece < 0) return null;
        return meshFilter!.Mesh!.Pieces.Length > 0 ? meshFilter.Mesh.Pieces[piece].Material : meshFilter.Look;
    }
}
