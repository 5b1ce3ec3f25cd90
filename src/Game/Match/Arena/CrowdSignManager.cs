using Korvanta.Superstars;

namespace Korvanta.Match.Arena;

/// <summary>Brings the signs that people hold up: some for everybody, some for the show, most for those who fight.</summary>
public sealed class CrowdSignManager : Component
{
    const string Generic = "txt_sign_2x1_Generic", ShowPrefix = "txt_sign_2x1_";
    const int All = 48, GenericWeight = 2, ShowWeight = 4, PlayerWeight = 10;
    const float ShareRaised = 0.8f, Interval = 5, LeastDistance = 0.8f;

    /// <summary>A match does not wait longer for its signs.</summary>
    const float Patience = 6;

    readonly List<ImageLoadInfo> loadedImageLoadInfosList = [];
    readonly List<CrowdSign> allSigns = [];
    readonly List<Vector3> places = [];
    double deadline;

    public static CrowdSignManager? Instance { get; private set; }

    protected override void Created() => Instance = this;

    protected override void Destroyed()
    {
        loadedImageLoadInfosList.ForEach(ImageLoader.Unload);
        if (ReferenceEquals(Instance, this)) Instance = null;
    }

    public Steps Init(GameData activeGame)
    {
        deadline = Clock.Real.Now + Patience;
        List<ImageLoadInfo> generic = [], show = [];
        var settings = AppManager.Instance.Configuration.MiscAppConfig;
        HashSet<int> drawn = [];
        for (var i = 0; i < settings.MaxRandomGenericCrowdSignsToLoadPerMatch; i++) drawn.Add(Dice.Int(0, Math.Max(1, settings.MaxGenericCrowdSigns)));
        yield return Run(LoadSignTextureSet(Generic, generic, drawn));
        yield return Run(LoadSignTextureSet(ShowPrefix + activeGame.GetArenaEnvironment(), show, null));
        Dictionary<string, List<ImageLoadInfo>> stars = [];
        foreach (var wrestler in activeGame.UserTeam.Players.Concat(activeGame.OpponentTeam.Players))
            if (wrestler.Data.PlayerData() is { } star && stars.TryAdd(star.CrowdSignImageName(), []))
                yield return Run(LoadSignTextureSet(Path.GetFileNameWithoutExtension(star.CrowdSignImageName()), stars[star.CrowdSignImageName()], null));

        const int weights = GenericWeight + ShowWeight + PlayerWeight;
        CreateSigns(All * ShowWeight / weights, show);
        CreateSigns(All * GenericWeight / weights, generic);
        foreach (var star in stars.Values) CreateSigns(All * PlayerWeight / weights / stars.Count, star.Count > 0 ? star : generic);
        foreach (var sign in allSigns) sign.SetSignState(CrowdSign.State.Raised, float.PositiveInfinity, 0, false);
        Every(Interval, ChangeSigns);
    }

    void ChangeSigns()
    {
        foreach (var sign in allSigns)
            sign.SetSignState(Dice.Float() < ShareRaised ? CrowdSign.State.Raised : CrowdSign.State.Lowered, float.PositiveInfinity, Dice.Float(0, Interval), true);
    }

    /// <summary>The pictures of these numbers, or all up to the first that is missing.</summary>
    Steps LoadSignTextureSet(string name, List<ImageLoadInfo> into, IEnumerable<int>? numbers)
    {
        foreach (var number in numbers ?? Enumerable.Range(0, 100))
        {
            var info = new ImageLoadInfo();
            var load = Run(ImageLoader.Load(Config.CrowdSignsURL, number == 0 ? $"{name}.png" : $"{name}_{number}.png", info, false));
            while (!load.IsDone && Clock.Real.Now < deadline) yield return Wait.Frame;
            load.Stop();
            if (info.texture == null) yield break;
            into.Add(info);
            loadedImageLoadInfosList.Add(info);
        }
    }

    void CreateSigns(int count, List<ImageLoadInfo> pictures)
    {
        var hall = Node.GetBelow<Hall>();
        if (pictures.Count == 0 || hall == null) return;
        // Each picture holds two signs, one above the other.
        var looks = pictures.SelectMany(picture => ((float[])[0, 0.5f]).Select(half =>
        {
            var look = hall.Signs.Copy();
            look.Set("_MainTex", picture.texture);
            look.Shift("_MainTex", new(0, half));
            return look;
        })).ToArray();
        for (var i = 0; i < count; i++)
        {
            if (FindPlace() is not var (place, turn)) continue;
            var sign = new Node("Sign", Node).Add<CrowdSign>();
            sign.Set(place, turn, Dice.Pick(looks));
            allSigns.Add(sign);
        }
    }

    /// <summary>Over a seat that the match's cameras see, turned to the ring.</summary>
    (Vector3, Quaternion)? FindPlace()
    {
        for (var attempt = 0; attempt < 10; attempt++)
        {
            var (radius, height) = Dice.Pick(HallPlan.Rows.Take(11).ToArray());
            var place = HallPlan.At(Dice.Float(HallPlan.StageGap + 0.06f, 2) * (Dice.Int(0, 2) == 0 ? 1 : -1), radius - 0.15f, height + Dice.Float(1.25f, 1.45f));
            if (places.Exists(other => (other - place).Length < LeastDistance)) continue;
            places.Add(place);
            return (place, Quaternion.Look(place with { Y = 0 }) * Quaternion.Angles(new(Dice.Float(-10, 10), Dice.Float(-15, 15), Dice.Float(-10, 10))));
        }
        return null;
    }
}
