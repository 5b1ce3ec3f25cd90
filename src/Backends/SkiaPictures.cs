using Engine.Content;
using SkiaSharp;

namespace Engine.Backends;

/// <summary>Textures as the interface draws them.</summary>
static class SkiaPictures
{
    /// <summary>Gives what was drawn on the graphics card, as it is now; null without a window.</summary>
    public static Func<Texture, SKImage?>? OnCard { get; set; }

    /// <summary>A texture that has pixels, in its full size. The caller frees it.</summary>
    public static SKImage Of(Texture texture)
    {
        using var plain = SKImage.FromPixelCopy(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), texture.Pixels);
        // Multiplied with alpha once here, not at every drawing.
        using var surface = SKSurface.Create(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(plain, 0, 0, SKSamplingOptions.Default);
        return surface.Snapshot();
    }
}
