using Engine.Content;
using Engine.World;

public sealed class SpriteTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("sprites").FullName;

    [Fact]
    public void A_folder_gives_its_pictures_by_name_and_nothing_from_elsewhere()
    {
        Directory.CreateDirectory(Path.Combine(folder, "shown"));
        var png = new Picture(2, 1, [255, 0, 0, 255, 0, 0, 255, 255]).ToPng();
        File.WriteAllBytes(Path.Combine(folder, "shown", "hawk_por.png"), png);
        File.WriteAllBytes(Path.Combine(folder, "secret.png"), png);

        Sprite.AddFolder(Path.Combine(folder, "shown"));

        Assert.Equal(2, Sprite.Find("hawk_por")?.Texture.Width);
        Assert.Null(Sprite.Find("../secret"));
        Assert.Null(Sprite.Find("dove_por"));
    }

    public void Dispose() => Directory.Delete(folder, true);
}
