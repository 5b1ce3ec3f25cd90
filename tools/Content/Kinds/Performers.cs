using Figures;
using Figures.Posing;
using Korvanta.Superstars;

namespace Korvanta.ContentBuilder.Kinds;

/// <summary>The superstars' bodies, from content/looks: one bundle each.</summary>
public sealed class Performers : ContentKind
{
    public override string Name => "performers";
    public override IEnumerable<string> Code =>
    [
        "src/Figures/Barber", "src/Figures/Clay", "src/Figures/Makeup", "src/Figures/Tailoring", "src/Figures/Figure.cs", "src/Figures/Look.cs",
        "src/Figures/ModelBundle.cs", "src/Engine/World/MeshFile.cs",
    ];

    // Match detail: the arena's camera comes no nearer than three metres.
    const float Detail = 1.4f;
    const int Largest = 1_500_000;

    public override IEnumerable<Piece> Pieces(Sources sources)
    {
        var sizes = Sizes(sources);
        foreach (var look in Look.Load(sources.PathOf("looks")))
            yield return new(look.Id, [$"looks/{look.Place.Split(':')[0]}"], output =>
            {
                var figure = new Figure(look, Detail);
                output.Write($"AssetBundles/Models/Android/wrestler_{look.Id.ToLowerInvariant()}", ModelBundle.Pack(figure, sizes.GetValueOrDefault(look.Id)));
            });
    }

    public override void Check(Sources sources, Faults faults)
    {
        var sizes = Sizes(sources);
        var looks = Look.Load(sources.PathOf("looks"));
        foreach (var look in looks)
        {
            var place = "content/looks/" + look.Place;
            foreach (var key in look.Keys.Where(key => !Look.Known.Contains(key))) faults.Add(place, look.Id, key, "the tailor knows no such word");
            if (!sizes.TryGetValue(look.Id, out var size)) faults.Add(place, look.Id, "", "no superstar has this id");
            else if (!Builds.Fits(look["height"], size)) faults.Add(place, look.Id, "height", $"{look["height"]} m is not {size}");
        }
        foreach (var id in sizes.Keys.Where(id => !looks.Exists(look => look.Id == id))) faults.Add("content/superstars", id, "", "has no look in content/looks");
        foreach (var twice in looks.GroupBy(look => look.Id).Where(group => group.Count() > 1)) faults.Add("content/looks/" + twice.Last().Place, twice.Key, "", "is there twice");
    }

    static Dictionary<string, EPlayerHeight> Sizes(Sources sources) => sources.Pages("superstars")
        .Where(block => block.Key == "superstar").ToDictionary(block => block.Value, block => Enum.Parse<EPlayerHeight>(block.Need("size")));
}
