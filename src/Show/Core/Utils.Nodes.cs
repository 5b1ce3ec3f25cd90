using Engine.Motion;
using Engine.Content;
using Engine.World;

namespace Korvanta.Core;

// Searches and switches over a node and all that hangs below it.
public static partial class Utils
{
    /// <summary>The last frame's length as a clock on the wall has it; 0 while the game stands still.</summary>
    public static float GetScaledTime() => Clock.Game.Scale < 1e-5f ? 0 : Clock.Game.Delta / Clock.Game.Scale;

    /// <summary>The game never runs unattended.</summary>
    public static bool IsInBatchMode() => false;

    /// <summary>A shipped asset by its place in the project: folder and extension fall away.</summary>
    public static object? LoadAssetByPath(string path)
    {
        if (path.Length == 0) return null;
        var dot = path.LastIndexOf('.');
        return Assets.Find<object>((dot < 0 ? path : path[..dot]).Replace("Assets/Resources/", ""));
    }

    public static Node? LoadAndInstantiateAssetByPath(string path) => LoadAssetByPath(path) is Node template ? template.Copy() : null;

    public static Node? FindTransform(Node? parent, string name, bool findInactive = false) =>
        parent == null ? null : parent.Name == name ? parent : parent.Find(name, findInactive);

    /// <summary>Hidden nodes are found too, whatever the last argument says.</summary>
    public static Node? FindTransformRecursive(Node parent, string name, bool findInactive = true) => FindTransform(parent, name, true);

    /// <summary>The first shown node that wears a mesh of this name.</summary>
    public static Node? FindTransformByMeshName(Node parent, string meshName)
    {
        List<Shape> shapes = [];
        parent.GetAll(shapes);
        return shapes.Find(shape => shape.Mesh != null && shape.Mesh.Name == meshName)?.Node;
    }

    /// <summary>Numbers those of a kind that share a name, from 0.</summary>
    public static void AutoRenameSceneObjectsOfType<T>() where T : Component
    {
        List<T> all = [];
        Scenes.GetAll(all);
        foreach (var one in all)
        {
            var namesakes = all.FindAll(other => other.Node.Name == one.Node.Name);
            if (namesakes.Count < 2) continue;
            for (var i = 0; i < namesakes.Count; i++) namesakes[i].Node.Name += $"_{i}";
        }
    }

    public static Node? FindObject(Node? parent, string name, bool findInactive = false) => FindTransform(parent, name, findInactive);

    public static T? FindComponent<T>(Node? parent, string name, bool findInactive = false) where T : class =>
        FindTransform(parent, name, findInactive)?.Get<T>();

    public static T? FindComponentInScene<T>(string name) where T : class => Scenes.Find(name)?.Get<T>();

    public static T? GetComponentInParent<T>(Node node) where T : class => node.GetAbove<T>();

    public static bool ContainsComponent<T>(Node parent, T component) where T : class => All<T>(parent).Contains(component);

    public static bool IsTransformContainsChild(Node parent, Node child)
    {
        for (var node = child; node != null; node = node.Parent)
        {
            if (node == parent) return true;
            if (!node.Active) return false;
        }
        return false;
    }

    public static string PlayingAnimationName(Animator animator) => animator.Clip()?.Name ?? "";

    public static void SetVisibilityForSceneObject(Node node, bool visible)
    {
        foreach (var shape in All<Shape>(node)) shape.Enabled = visible;
    }

    public static void SetEnableSceneObjectAnimations(Node node, bool enabled)
    {
        foreach (var animator in All<Animator>(node)) animator.Enabled = enabled;
    }

    public static void SetEnableSceneObjectColliders(Node node, bool enabled)
    {
        foreach (var collider in All<Collider>(node)) collider.Enabled = enabled;
    }

    public static void SetLayerToRenderers(Node node, int layer)
    {
        foreach (var shape in All<Shape>(node)) shape.Node.Layer = layer;
    }

    public static List<Material> GetMaterials(Node node) => All<Shape>(node).ConvertAll(shape => shape.OwnMaterial);

    /// <summary>Hidden children stay.</summary>
    public static void DestroyChildren(Node parent)
    {
        for (var i = parent.Children.Count - 1; i >= 0; i--)
            if (parent.Children[i].Active) parent.Children[i].Destroy();
    }

    public static void resetTransform(Node node) =>
        (node.LocalPosition, node.LocalRotation, node.LocalScale) = (default, Quaternion.Identity, Vector3.One);

    static List<T> All<T>(Node node, bool hidden = false) where T : class
    {
        var found = new List<T>();
        node.GetAll(found, hidden);
        return found;
    }
}
