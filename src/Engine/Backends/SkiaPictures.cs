using System.Runtime.CompilerServices;
using Engine.Content;
using SkiaSharp;

namespace Engine.Backends;

/// <summary>Textures as the interface draws them.</summary>
static class SkiaPictures
{
    static readonly ConditionalWeakTable<Texture, SKImage> images = [];

    /// <summary>Gives what was drawn on the graphics card, as it is now; null without a window.</summary>
    public static Func<Texture, SKImage?>? OnCard { get; set; }

    public static SKImage? Of(Texture texture)
    {
        if (texture == null) return null;
        if (images.TryGetValue(texture, out var image)) return image;
        if (texture.Pixels is not { } pixels) return null;
        using var plain = SKImage.FromPixelCopy(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul), pixels);
        // Multiplied with alpha once here, not at every drawing.
        using var surface = SKSurface.Create(new SKImageInfo(texture.Width, texture.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        surface.Canvas.DrawImage(plain, 0, 0, SKSamplingOptions.Default);
        image = surface.Snapshot();
        images.Add(texture, image);
        return image;
    }
}
