using Engine.Ui;
using Korvanta.Ui.Kit;

namespace Korvanta.ContentBuilder.Kinds;

/// <summary>The game's sign as Windows wants it inside of a program.</summary>
public sealed class ProgramIcon : ContentKind
{
    static readonly int[] sizes = [256, 64, 48, 32, 16];

    public override string Name => "icon";
    public override IEnumerable<string> Code => ["src/Game/Ui/Kit/Emblem.cs"];

    public override IEnumerable<Piece> Pieces(Sources sources) => [new("korvanta", [], output => output.Write("korvanta.ico", Pack())) { Lines = "icon" }];

    /// <summary>A list of pictures with their sizes and places, then the pictures.</summary>
    static byte[] Pack()
    {
        const int Head = 6, Entry = 16;
        var pictures = sizes.Select(static size => Gallery.Png(size, size, Emblem.Size, Emblem.Draw)).ToList();
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        foreach (var word in (int[])[0, 1, sizes.Length]) writer.Write((short)word);
        var place = Head + Entry * sizes.Length;
        for (var i = 0; i < sizes.Length; i++)
        {
            var side = (byte)sizes[i]; // 0 stands for 256
            writer.Write([side, side, 0, 0, 1, 0, 32, 0]);
            writer.Write(pictures[i].Length);
            writer.Write(place);
            place += pictures[i].Length;
        }
        foreach (var picture in pictures) writer.Write(picture);
        return file.ToArray();
    }
}
