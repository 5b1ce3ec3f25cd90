using Engine.Motion;

namespace Figures.Posing;

/// <summary>Notes through a clip who holds whom and where, as the game's <see cref="Grapple"/> reads it.</summary>
sealed class Holds(char who)
{
    readonly Dictionary<string, List<Key>> values = [];

    /// <param name="place">The partner's on his path.</param>
    public void Note(float time, Actor self, Actor partner, Vector3 place, Quaternion turn)
    {
        Add(time, "Part", who == 'a' ? 1 : 2, Ease.Step);
        var carried = self.Carried;
        Add(time, "Carried", carried);
        if (carried > 0)
            Add(time, "Carried", Vector3.Transform(self.At(Bone.Hips) - place, Quaternion.Inverse(turn)) / Height(partner));
        foreach (var (side, left) in new[] { ("Right", false), ("Left", true) })
        {
            var hold = self.Hold(left);
            Add(time, side, hold?.Weight ?? 0);
            if (hold is not var (bone, grip, _)) continue;
            Add(time, side + "Joint", Array.IndexOf(Grapple.Names, Rig.Name(bone)), Ease.Step);
            Add(time, side, grip / Height(partner));
        }
    }

    /// <summary>What never changes stands there once.</summary>
    public IEnumerable<Track> Tracks => values.Select(v =>
        new Track(".", "Grapple." + v.Key, new(v.Value.TrueForAll(key => key.Value == v.Value[0].Value) ? [v.Value[0]] : [.. v.Value])));

    static float Height(Actor actor) => actor.Anatomy.Skeleton[Bone.Hips].Length();

    void Add(float time, string name, Vector3 place)
    {
        Add(time, name + "X", place.X);
        Add(time, name + "Y", place.Y);
        Add(time, name + "Z", place.Z);
    }

    void Add(float time, string name, float value, Ease ease = Ease.Linear)
    {
        if (!values.TryGetValue(name, out var keys)) values[name] = keys = [];
        keys.Add(new(time, value, ease));
    }
}
