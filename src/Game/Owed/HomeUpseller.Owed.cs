namespace Korvanta.Economy.Store;

public sealed partial class HomeUpseller
{
    public static Steps LoadImage(ImageLoader? imageLoader, string imageName, string path)
    {
        if (imageLoader != null) yield return imageLoader.Load(path, imageName);
        yield return Wait.Frame;
    }
}
