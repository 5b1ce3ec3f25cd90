namespace Korvanta.Superstars.Items;

/// <summary>A picture that was downloaded for one place and ends with it.</summary>
sealed class OwnPicture
{
    Image? image;
    ImageLoadInfo? info;

    /// <summary>Takes the place of the one before. What could not be loaded leaves the place as it is.</summary>
    public void Show(Image? image, ImageLoadInfo loaded, string complaint)
    {
        if (image == null)
        {
            ImageLoader.Unload(loaded);
            return;
        }
        if (loaded.texture == null)
        {
            Log.Error(complaint + loaded.imageName);
            return;
        }
        Free();
        (this.image, info) = (image, loaded);
        ImageLoader.SetImageTexture(image, loaded.texture);
        image.SafeSetActive(true);
    }

    public void Free()
    {
        if (info == null) return;
        if (image != null && image.Sprite?.Texture == info.texture)
        {
            image.Sprite?.Destroy();
            image.Sprite = null;
        }
        ImageLoader.Unload(info);
        info = null;
    }
}
