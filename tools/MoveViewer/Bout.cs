using System.Diagnostics;
using System.Globalization;
using Engine;
using Engine.World;
using Figures;
using Figures.Posing;
using Korvanta.Core;
using Korvanta.Data;
using Korvanta.Match.Actors;
using Korvanta.Match.Arena;
using Korvanta.Match.Flow;
using Korvanta.Match.Sim;
using Korvanta.Superstars;
using MatchStage = Korvanta.MatchConsole.Stage;

namespace Korvanta.MoveViewer;

/// <summary>A whole match in the game's own scene, which plays itself. Time is stepped by hand, so it takes little longer than its pictures.</summary>
sealed class Bout(Options options) : IDisposable
{
    const float Step = 1 / 60f, LongestMatch = 900, LongestJump = 0.3f, LongestSlide = 0.03f;

    readonly Darkroom darkroom = new();
    readonly List<Picture> pictures = [];
    readonly List<double> wanted = [];
    readonly HashSet<string> complaints = [];
    readonly Dictionary<Wrestler, Trail> trails = [];
    readonly Stopwatch played = new();
    readonly List<double> drawn = [];
    string last = "";
    int frames;

    /// <summary>Plays it to its end and gives the pictures that were asked for.</summary>
    public List<Picture> Play()
    {
        Log.Written = Note;
        var content = Path.Combine(options.Content, "..", "out", "content");
        Config.ConfigurationFolder = Path.GetFullPath(content) + "/";
        Engine.Content.Assets.AddFolder(Path.Combine(content, Config.VersionNumber, "Resources"));
        if (options["seed"] is { } seed)
        {
            var random = new Random(int.Parse(seed, CultureInfo.InvariantCulture));
            Dice.Draw = () => random.Next(1 << 24) / (double)((1 << 24) - 1);
        }
        Keep("portraits", Config.PlayerPhotosURL);
        Keep("crowdsigns", Config.CrowdSignsURL);
        MatchStage.Load(Path.Combine(content, Config.VersionNumber));
        AppManager.Instance.AssetVersions = new();
        var player = new Node("Player").Add<Autoplay>();
        player.Node.Keep();
        player.ReadingTime = 0.2f;
        AppManager.Instance.ActiveGame = Make();
        QualityManager.SetupQualityCategory(Enum.Parse<QualityManager.EQualityCategory>(options["quality"] ?? "High", ignoreCase: true));
        Scenes.Load(Config.GameplaytSceneName);

        var times = options["at"]?.Split(',').Select(time => double.Parse(time, CultureInfo.InvariantCulture)).ToList();
        var most = int.Parse(options["most"] ?? "24", CultureInfo.InvariantCulture);
        var every = double.Parse(options["every"] ?? "0", CultureInfo.InvariantCulture);
        var from = double.Parse(options["from"] ?? "0", CultureInfo.InvariantCulture);
        var (begun, cut) = (double.NaN, -1);
        while (Clock.Real.Now < LongestMatch && pictures.Count < most)
        {
            played.Start();
            Loop.Advance(Step);
            played.Stop();
            if (GameplayManager.Instance is not { IsLoading: false } match || match == null)
            {
                Thread.Sleep(1); // files come in their own time
                continue;
            }
            if (double.IsNaN(begun))
            {
                begun = Clock.Real.Now;
                played.Reset();
                if (options["hall"] is { } hall) ArenaVisualsManager.Instance!.CurrentArenaType = Enum.Parse<ZRWArena>(hall, ignoreCase: true);
                Console.WriteLine($"The match stands after {begun:0.0} s");
            }
            frames++;
            Tell(match, Clock.Real.Now - begun);
            Watch(match, Clock.Real.Now - begun);
            if (match.State == GameplayManager.STATE_SHOW_WINNER_AT_END_OF_MATCH) break;
            var now = Clock.Real.Now - begun;
            if (now < from) continue;
            if (match.cameraManager.CurrentStageForCameraCut is var stage && stage != cut && times == null && every == 0) (cut, _) = (stage, Want(now + 0.45));
            if (every > 0 && (pictures.Count == 0 || now - from >= pictures.Count * every)) Want(now);
            if (times is [var next, ..] && now >= next && Want(now)) times.RemoveAt(0);
            if (times is []) break;
            if (wanted.Count == 0 || now < wanted[0]) continue;
            wanted.RemoveAt(0);
            Console.WriteLine($"  picture {pictures.Count + 1} at {now:0.00} s, cut {stage}");
            var width = int.Parse(options["width"] ?? "480", CultureInfo.InvariantCulture);
            var start = Environment.CpuUsage.TotalTime;
            pictures.Add(darkroom.Shoot(match.cameraManager.camera, width, width * 9 / 16, 1));
            drawn.Add((Environment.CpuUsage.TotalTime - start).TotalMilliseconds);
        }
        var (frame, picture) = (played.Elapsed.TotalMilliseconds / Math.Max(1, frames), drawn.Order().ElementAtOrDefault(drawn.Count / 2));
        Console.WriteLine($"{frames} frames, {frame:0.0} ms each; the middling picture {picture:0} ms of all cores");
        return pictures;
    }

    /// <summary>The game fetches pictures from a server; here they lie in its cache already.</summary>
    static void Keep(string folder, string address)
    {
        var cache = Directory.CreateDirectory(Path.Combine(Folders.Cache, "pictures")).FullName;
        foreach (var file in Directory.GetFiles(Path.Combine(Config.ConfigurationFolder, Config.VersionNumber, folder)))
            File.Copy(file, Path.Combine(cache, HashUtils.CreateSHA256Hash(address + Path.GetFileName(file))), overwrite: true);
    }

    public void Dispose() => darkroom.Dispose();

    bool Want(double time)
    {
        wanted.Add(time);
        return true;
    }

    GameData Make()
    {
        if (options["first"] != null) return MatchStage.MakeFirstMatch();
        var size = options["tag"] != null ? 2 : 1;
        RosterPlayer[] Team(string? ids) =>
            ids?.Split(',').Select(id => new RosterPlayer(id, 4, null, 100)).ToArray() ?? [.. Enumerable.Range(0, size).Select(_ => MatchStage.Draw())];
        return MatchStage.MakeMatch(Team(options["attacker"]), Team(options["victim"]));
    }

    /// <summary>A line for each move and state.</summary>
    void Tell(GameplayManager match, double now)
    {
        var game = AppManager.Instance.ActiveGame!;
        var play = match.PlayManager;
        var text = match.State != GameplayManager.STATE_PLAY_IN_PROGRESS ? $"state {match.State}" : play.PlayState switch
        {
            PlayManager.EPlayState.ComboInProgress =>
                $"{(game.IsUserAttacking ? "user" : "computer")}: {string.Join(" + ", play.CurrentMove!.moves.Select(move => move.id))}",
            var state => state.ToString(),
        };
        if (text == last) return;
        last = text;
        string At(Wrestler wrestler) => $"({wrestler.CurrentPosition().X:0.0} {wrestler.CurrentPosition().Z:0.0})";
        Console.WriteLine($"{now,6:0.0} s  clock {PlayTimer.GetTime(),6:0.0} x {Clock.Game.Scale:0.00}  {text}"
            + $"  {game.Active(true).GameHealth} : {game.Active(false).GameHealth}"
            + $"  {At(match.fieldingManager.ActiveUserPlayer)} {At(match.fieldingManager.ActiveOpponentPlayer)}");
    }

    /// <summary>No foot slides, and whoever changes place or pose at once does so behind a cut.</summary>
    void Watch(GameplayManager match, double now)
    {
        if (match.cameraManager.HasJustCut || Clock.Game.Scale > 1) trails.Clear();
        foreach (var wrestler in (Wrestler[])[match.fieldingManager.ActiveUserPlayer, match.fieldingManager.ActiveOpponentPlayer])
        {
            var model = wrestler.ModelInfo!;
            if (!trails.TryGetValue(wrestler, out var trail)) trails[wrestler] = trail = new();
            trail.Add(model.Node.Need<Grapple>().Body);
            void Complain(string does, (BodyPart Part, float Metres) flaw, float most)
            {
                if (flaw.Metres <= most) return;
                Console.WriteLine($"{now,6:0.00} s  {wrestler.Node.Name}: {flaw.Part} {does} {flaw.Metres * 100:0} cm in {model.Animator.Leading?.Name}");
                trails.Remove(wrestler);
            }
            Complain("jumps", trail.Jumped, LongestJump);
            Complain("slides", trail.Slid, LongestSlide);
        }
    }

    void Note(LogKind kind, string text, Exception? exception)
    {
        if (kind == LogKind.Info || !complaints.Add(text)) return;
        Console.WriteLine($"        {kind}: {text} {exception}");
    }
}
