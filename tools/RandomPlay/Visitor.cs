using Engine;
using Engine.Ui;
using Korvanta.GameServer;
using Korvanta.Ui;
using Steps = System.Collections.Generic.IEnumerator<Engine.Wait>;
using Vector2 = Engine.Vector2;

namespace Korvanta.RandomPlay;

/// <summary>Plays without reading anything, but is curious: what he has not touched yet draws him most.</summary>
sealed class Visitor : Component
{
    const float Pause = 0.25f, Patience = 240, Stride = 22;
    const int Weighings = 12;

    static readonly string[] sayings = ["Hello", "<b>bold</b> {0} %s", "ann@example.org", "ちゃんぴおん", "   ", "'; DROP TABLE users; --", new('W', 300), "7"];
    static readonly (int Width, int Height)[] sizes = [(1280, 720), (960, 720), (1280, 548), (640, 360), (800, 700)];

    readonly Dictionary<string, int> touched = [];
    readonly List<UIScreen> screens = [];
    Random luck = null!;
    IDesk desk = null!;
    Diary diary = null!;
    string scenery = "";
    double sceneryChanged;

    /// <param name="progress">From 0 to 1; he leaves at 1.</param>
    public static void Arrive(Random luck, IDesk desk, Diary diary, Func<double> progress)
    {
        var node = new Node(nameof(Visitor));
        node.Keep();
        var visitor = node.Add<Visitor>();
        (visitor.luck, visitor.desk, visitor.diary) = (luck, desk, diary);
        visitor.Run(visitor.Stay(progress));
    }

    protected override void AppPaused(bool paused)
    {
        if (paused) diary.Did("minimised");
    }

    Steps Stay(Func<double> progress)
    {
        using var end = new Token(desk.End);
        for (var weighed = 1; progress() < 1;)
        {
            yield return Wait.Seconds(Pause, Clock.Real);
            var targets = Targets();
            if (!LookAround())
            {
                diary.Fault($"No way out of {scenery}; to be touched: {string.Join(", ", targets.Select(target => target.Name))}");
                yield break;
            }
            Act(targets);
            if (progress() * Weighings < weighed) continue;
            weighed++;
            diary.WeighMemory();
        }
    }

    /// <summary>False when the same things have stood there for too long.</summary>
    bool LookAround()
    {
        screens.Clear();
        Scenes.GetAll(screens);
        foreach (var screen in screens) diary.Saw(screen.GetType().Name);
        if (screens.Exists(screen => screen is DialogNetworkRetry or DialogNetworkRestart)) diary.Fault("A call failed though line and server are well");
        var now = string.Join(' ', [Scenes.Active, .. screens.Select(screen => screen.GetType().Name)]);
        if (now != scenery) (scenery, sceneryChanged) = (now, Clock.Real.Now);
        return Clock.Real.Now < sceneryChanged + Patience;
    }

    void Act(List<(string Name, Vector2 At)> targets)
    {
        if (screens.Exists(screen => screen is DialogExitPrompt))
        {
            Input.Press(Key.Escape); // he has come to stay
            return;
        }
        if (Input.Focus != null && luck.Next(3) > 0)
        {
            Input.Type(sayings[luck.Next(sayings.Length)]);
            if (luck.Next(2) == 0) Input.Press(Key.Enter);
            diary.Did("typed");
            return;
        }
        switch (luck.Next(200))
        {
            case 0:
                desk.Minimise(luck.NextSingle() * 2);
                break;
            case < 3:
                var (width, height) = sizes[luck.Next(sizes.Length)];
                desk.Resize(width, height);
                diary.Did("resized", $"{width}x{height}");
                break;
            case < 11:
                var key = luck.Next(3) > 0 ? Key.Escape : (Key)luck.Next((int)Key.Z + 1);
                Input.Press(key);
                diary.Did("key", $"{key}");
                break;
            case < 21:
                Input.Roll(Anywhere(), luck.Next(-8, 5));
                diary.Did("wheel");
                break;
            case < 27:
                Input.Drag(Anywhere(), Anywhere());
                diary.Did("drag");
                break;
            default:
                Tap(targets);
                break;
        }
    }

    void Tap(List<(string Name, Vector2 At)> targets)
    {
        if (targets.Count == 0) return;
        var (name, at) = targets.MinBy(target => (1 + touched.GetValueOrDefault(target.Name)) * (0.05 + luck.NextDouble()));
        touched[name] = touched.GetValueOrDefault(name) + 1;
        Input.Tap(at);
        diary.Did("tap", name);
    }

    Vector2 Anywhere() => new(luck.NextSingle() * Screen.Width, luck.NextSingle() * Screen.Height);

    /// <summary>Feels over the whole picture, so that only what a finger can reach is found.</summary>
    List<(string Name, Vector2 At)> Targets()
    {
        Dictionary<Widget, Vector2> found = [];
        for (var y = luck.NextSingle() * Stride; y < Screen.Height; y += 2 * Stride)
            for (var x = luck.NextSingle() * Stride; x < Screen.Width; x += 2 * Stride)
                if (Pointing.WidgetAt(new(x, y)) is { } widget and not Button { Interactable: false }) found.TryAdd(widget, new(x, y));
        return [.. found.Select(target => (NameOf(target.Key), target.Value))];
    }

    static string NameOf(Widget widget)
    {
        var screen = widget.Node.GetAbove<UIScreen>()?.GetType().Name;
        return $"{screen}/{widget.Node.Parent?.Name}/{widget.Node.Name} {(widget as Button)?.Click.Method}";
    }
}
