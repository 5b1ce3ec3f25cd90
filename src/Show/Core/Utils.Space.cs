using Engine.World;

namespace Korvanta.Core;

// What stands in the way, and what hangs on which bones.
public static partial class Utils
{
    /// <summary>The nearest hit that counts. Of equally near ones the first.</summary>
    public static bool ClosestRayCastHit(Vector3 rayStart, IEnumerable<Hit> hits, bool checkTriggers, out Hit hit,
        float startMinDistance = float.NegativeInfinity)
    {
        hit = default;
        var best = float.PositiveInfinity;
        foreach (var next in hits)
        {
            if (next.Collider == null || !next.Collider.Enabled || next.Collider.IsTrigger && !checkTriggers) continue;
            var distance = (next.Point - rayStart).Length;
            if (distance >= best || distance <= startMinDistance) continue;
            (hit, best) = (next, distance);
        }
        return best < float.PositiveInfinity;
    }

    /// <summary>Whether anything stands in the way of an upright sheet that moves from start to end.</summary>
    public static bool CubeCast(Vector3 start, Vector3 end, float height, float width, int layerMask, bool drawGizmo)
    {
        var ahead = (end - start).Normalized;
        var up = Beside(Vector3.Up, ahead);
        if (up == Vector3.Zero) up = Beside(Vector3.Forward, ahead); // straight up or down
        var right = Vector3.Cross(up, ahead).Normalized;
        var (top, edge) = (up * (height / 2), right * (width / 2));
        Vector3[] corners = [top + edge, edge - top, top - edge, (top + edge) * -1];

        // Backwards too: a line that starts inside something doesn't see it.
        var isHit = Physics.Line(start, end, out _, layerMask)
            || Array.Exists(corners, corner => Physics.Line(start + corner, end + corner, out _, layerMask))
            || Array.Exists(corners, corner => Physics.Line(end + corner, start + corner, out _, layerMask));
        if (!drawGizmo) return isHit;

        var ink = isHit ? new Color(255, 0, 0) : new Color(0, 255, 0);
        for (var i = 0; i < 4; i++)
        {
            Rendering.Line(start + corners[i], end + corners[i], ink);
            Rendering.Line(start + corners[i], end + corners[3 - i], ink);
        }
        foreach (var side in (Vector3[])[start, end])
            foreach (var (a, b) in ((int, int)[])[(0, 2), (1, 3), (2, 3), (1, 0)]) Rendering.Line(side + corners[a], side + corners[b], ink);
        return isHit;

        static Vector3 Beside(Vector3 v, Vector3 way) => (v - way * Vector3.Dot(v, way)).Normalized;
    }

    public static void DrawGizmoWireCubeRotated(Vector3 centre, Vector3 size, Quaternion rotation) => DrawBox(centre, size, rotation, 1);

    /// <summary>The same box with a point where it looks to.</summary>
    public static void DrawGizmoWireCubeRotatedWithArrow(Vector3 centre, Vector3 size, Quaternion rotation) => DrawBox(centre, size, rotation, 0.8f);

    static void DrawBox(Vector3 centre, Vector3 size, Quaternion rotation, float front)
    {
        for (var side = -1; side <= 1; side += 2)
        {
            Line(new(side * front, -1, 1), new(side * front, 1, 1));
            Line(new(side, -1, -1), new(side, 1, -1));
            Line(new(-1, side, -1), new(1, side, -1));
            for (var y = -1; y <= 1; y += 2)
            {
                Line(new(side, y, -1), new(side * front, y, 1));
                if (front < 1) Line(new(side * front, y, 1), new(0, y, 2));
            }
            if (front == 1) Line(new(-1, side, 1), new(1, side, 1));
        }
        if (front < 1) Line(new(0, -1, 2), new(0, 1, 2));

        void Line(Vector3 a, Vector3 b) => Rendering.Line(At(a), At(b), Color.White);
        Vector3 At(Vector3 corner) => centre + rotation * new Vector3(corner.X * size.X / 2, corner.Y * size.Y / 2, corner.Z * size.Z / 2);
    }

    /// <summary>Switches the bodies of a skeleton. Whoever carries one of these components is left alone, with all below him.</summary>
    public static void RagdollEnable(Node parent, bool enable, params Type[] skip)
    {
        foreach (var child in parent.Children)
        {
            var own = All<Component>(child, hidden: true).FindAll(component => component.Node == child);
            if (Array.Exists(skip, type => own.Exists(type.IsInstanceOfType))) continue;
            var body = child.Get<Collider>();
            if (body != null) body.Enabled = enable;
            RagdollEnable(child, enable, skip);
        }
    }

    /// <summary>From here on the bones below that root bend the shape, those of the same names.</summary>
    public static void ReplaceBonesByRootBones(Shape shape, Node root) => shape.Skeleton = root;

    public static void ReplaceBonesByRootBones(Node meshes, Node root)
    {
        foreach (var shape in All<Shape>(meshes, hidden: true)) ReplaceBonesByRootBones(shape, root);
    }

    /// <summary>Takes over a pose: place and turn of every node, by names.</summary>
    public static void CopyTransformsRecurse(Node source, Node destination)
    {
        (destination.Position, destination.Rotation) = (source.Position, source.Rotation);
        foreach (var child in destination.Children)
        {
            var same = FindTransform(source, child.Name, findInactive: true);
            if (same != null) CopyTransformsRecurse(same, child);
        }
    }
}
