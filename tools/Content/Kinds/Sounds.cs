using System.Globalization;
using System.Text.Json;
using Engine.Content;
using Korvanta.Audio;
using Korvanta.ContentBuilder.Sound;
using Korvanta.Kem.SoundManager;
using Korvanta.Kem.SoundManager.Internals;

namespace Korvanta.ContentBuilder.Kinds;

/// <summary>All that is heard, from content/sounds: effects and crowd ship with the program, music comes in bundles.</summary>
public sealed class Sounds : ContentKind
{
    const string Shipped = "Resources/", Bundles = "AssetBundles/Audio/Android/";
    const string Theme = "BaseMenuMusic";

    /// <summary>What every sound is made of.</summary>
    static readonly string[] shop = ["interface", "ring", "drums", "materials", "instruments", "rooms", "speech"];

    public override string Name => "sounds";
    public override IEnumerable<string> Code => ["tools/Content/Sound", "tools/Content/Kinds/Sounds.cs"];

    public override IEnumerable<Piece> Pieces(Sources sources)
    {
        var studio = new Studio(sources.PathOf("sounds"));
        string[] shared = [.. shop.Select(FileOf)];
        foreach (var block in Effects(studio))
            yield return new(block.Name, shared, output =>
            {
                var takes = Enumerable.Range(1, (int)block.Head.Get("takes", 1)).Select(take => take == 1 ? block.Name : $"{block.Name}-{take}").ToArray();
                for (var take = 0; take < takes.Length; take++) output.Write($"{Shipped}Sounds/{takes[take]}.wav", studio.Effect(block, take).ToWave());
                Write(output, Effect(block.Name, block.Head, takes));
            });
        foreach (var block in studio.Read("crowd.txt").Values)
            yield return new("crowd " + block.Name, [.. shared, FileOf("crowd")], output => output.Write($"{Shipped}Crowd/{block.Name}.wav", studio.Crowd(block).ToWave()));

        var suffix = sources.Page("settings/app.txt").SelectMany(block => block.All("MenuAudioSuffix")).First().Value;
        foreach (var file in sources.Files("sounds/music"))
        {
            var name = Path.GetFileNameWithoutExtension(file);
            yield return new(name, [.. shared, file], output =>
            {
                var score = studio.Score(file["sounds/".Length..]);
                var wave = studio.Piece(score).ToWave();
                if (name == Theme)
                {
                    output.Write($"{Shipped}Sounds/{name}.wav", wave);
                    Write(output, Effect(name, score.Head, [name]));
                }
                else output.Write(Bundles + (name.StartsWith("menu", StringComparison.Ordinal) ? $"{name}_{suffix}" : name).ToLowerInvariant(), Song(name, wave));
            });
        }
        yield return new("library", [.. shared, "sounds/library.txt"], output => output.Write(Shipped + "Conf/SoundManager/Config" + SoundManagerConfigurationData.Ending,
            JsonSerializer.SerializeToUtf8Bytes(Library(studio), ResourceLoader.Format)));
    }

    public override void Check(Sources sources, Faults faults)
    {
        var studio = new Studio(sources.PathOf("sounds"));
        var effects = Effects(studio).Select(block => block.Name).ToHashSet();
        for (var effect = GameSoundManager.SoundEffectReference.uiClick; effect < GameSoundManager.SoundEffectReference.Count; effect++)
            if (!GameSoundManager.IsAnnouncerLine(effect) && GameSoundManager.EffectId(effect) is var id && !effects.Contains(id))
                faults.Add("content/sounds", id, "", "the game plays this effect, and nothing makes it");
        foreach (var file in sources.Files("sounds/music"))
            foreach (var fault in studio.Score(file["sounds/".Length..]).Faults()) faults.Add("content/" + file, "", "", fault);
    }

    /// <summary>Whatever has a level of its own; the rest are parts of others.</summary>
    static IEnumerable<Block> Effects(Studio studio) =>
        studio.Read("interface.txt").Values.Concat(studio.Read("ring.txt").Values).Where(block => block.Head.Has("room"));

    /// <summary>The library's own settings stand beside the recipe: pool, busy, apart, pitch, loop, in, out.</summary>
    static SampleEffectConfiguration Effect(string name, Entry head, string[] takes)
    {
        var (low, high) = head.Pair("pitch", 1, 1);
        return new()
        {
            name = name,
            clip = new() { clips = [.. takes.Select(take => new AudioClipWrapper { AssetPath = $"Assets/Resources/Sounds/{take}.wav" })], isRandom = takes.Length > 1 },
            type = name == Theme ? AudioType.Music : AudioType.Sound,
            loop = head.Has("loop"),
            concurrencySettings = new() { uniquePoolSize = (int)head.Get("pool", 2), isInterruptable = !head.Has("busy") },
            pitch = new((float)high) { isRandom = low != high, minValue = (float)low },
            sound3DSettings = new() { spatialBlend = 0 },
            timingSettings = new() { minInterval = (float)head.Get("apart"), fadeInTime = (float)head.Get("in"), fadeOutTime = (float)head.Get("out") },
        };
    }

    static void Write(Output output, SampleEffectConfiguration effect) =>
        output.Write($"{Shipped}Sounds/{effect.name}{SampleEffectConfiguration.Ending}", JsonSerializer.SerializeToUtf8Bytes(effect, ResourceLoader.Format));

    static SoundManagerConfigurationData Library(Studio studio)
    {
        var head = studio.Read("library.txt")["ducking"].Head;
        return new()
        {
            Map = [.. Effects(studio).Select(block => block.Name).Append(Theme).Select(name => new IDtoAssetPath { ID = name, AssetPath = $"Assets/Resources/Sounds/{name}.asset" })],
            SharedPoolSettings = [.. studio.Read("library.txt")["pools"].Lines.Select(line => new PoolSettings { ID = line.Kind, Size = (int)line.Get("size", 1) })],
            globalDuckingSettings = new()
            {
                enabled = true, volumeRatio = (float)head.Get("to", 0.5), fadeInTime = (float)head.Get("down"), fadeOutTime = (float)head.Get("up"), fadeOutDelay = (float)head.Get("wait"),
            },
        };
    }

    /// <summary>What the game takes out of it is an object that plays the music.</summary>
    static byte[] Song(string name, byte[] wave) => Bundle.Pack(
    [
        ($"{name}.scene.xml", System.Text.Encoding.UTF8.GetBytes($"<AudioSource name=\"{name}\" sound=\"music\"/>")),
        ("music.wav", wave),
    ]);

    static string FileOf(string page) => $"sounds/{page}.txt";
}
