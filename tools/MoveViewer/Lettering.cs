using Engine;
using Engine.Ui;
using Engine.World;
using Figures.Posing;
using Korvanta.Core;
using Korvanta.Match.Actors;
using Korvanta.Match.Hud;

namespace Korvanta.MoveViewer;

/// <summary>Looks at what is printed over the ring: whether it hides a head of the two who fight, as it appears or later.</summary>
sealed class Lettering(Notebook notes)
{
    /// <summary>Seconds in which a word jumps to its place, and in which a head may pass behind it.</summary>
    const double Jump = 0.2, Passing = 0.3;

    /// <summary>The share of a head that may be hidden, and units around letters that belong to their ground.</summary>
    const float Hidden = 0.3f, Ground = 12, Faded = 0.4f;

    readonly Dictionary<(Component, string), Word> words = [];

    public void Look(double time, Camera camera, params Body[] fighters)
    {
        if (IGHUDManager.Instance == null) return;
        var heads = Array.ConvertAll(fighters, body => Array.ConvertAll(Eye.Head(camera, body), point =>
            camera.ToView(point) is var seen && seen.Z > 0 ? new Vector2(seen.X * Screen.Width, seen.Y * Screen.Height) : new(-9999, 0)));
        foreach (var word in words.Values) word.IsThere = false;
        foreach (var printed in IGHUDManager.Instance.Node.All<Widget>())
        {
            var text = (printed as Worded)?.Text ?? "";
            if (printed is not (HealthBar or Worded) || printed is Worded && text == "" || Strength(printed.Node) < Faded) continue;
            var (from, size) = printed is Worded letters ? letters.Letters : (default, new(printed.Box.Width, printed.Box.Height));
            var (one, other) = (printed.Box.ToScreen(from), printed.Box.ToScreen(from + size));
            var (low, high) = (new Vector2(Math.Min(one.X, other.X) - Ground, Math.Min(one.Y, other.Y) - Ground), new Vector2(Math.Max(one.X, other.X) + Ground, Math.Max(one.Y, other.Y) + Ground));
            Judge(printed, text, time, heads.Max(head => head.Count(at => at.X > low.X && at.X < high.X && at.Y > low.Y && at.Y < high.Y) / (float)head.Length));
        }
        foreach (var gone in words.Where(static word => !word.Value.IsThere).Select(static word => word.Key).ToList()) words.Remove(gone);
    }

    void Judge(Widget printed, string text, double time, float hidden)
    {
        if (!words.TryGetValue((printed, text), out var word))
        {
            words[(printed, text)] = word = new() { Since = time };
            notes.Count("words");
        }
        (word.IsThere, var age) = (true, time - word.Since);
        if (hidden < Hidden) word.HidesSince = double.PositiveInfinity;
        else if (double.IsPositiveInfinity(word.HidesSince)) word.HidesSince = time;
        var isNew = !word.IsSeen && age >= Jump;
        word.IsSeen |= isNew;
        if (word.IsTold || hidden < Hidden || !isNew && time - word.HidesSince < Passing) return;
        word.IsTold = true;
        notes.Note(isNew ? Fault.WordOnHead : Fault.HeadUnderWord, time, hidden * 100, NameOf(printed));
    }

    /// <summary>How much is seen of it through all that fades.</summary>
    static float Strength(Node node)
    {
        var strength = 1f;
        for (var above = node; above != null; above = above.Parent) strength *= above.Get<Fade>()?.Alpha ?? 1;
        return strength;
    }

    static string NameOf(Widget printed)
    {
        var node = printed.Node;
        return node.Parent?.Name is "_UserWreslters" or "_OpponentWreslters" || printed is HealthBar ? $"{node.Parent!.Name} {node.Name}" : node.Name;
    }

    sealed class Word
    {
        public double Since { get; init; }
        public double HidesSince { get; set; } = double.PositiveInfinity;
        public bool IsThere { get; set; }
        public bool IsSeen { get; set; }
        public bool IsTold { get; set; }
    }
}
