namespace Korvanta.Core.Loading;

/// <summary>What came of loading a picture. Whoever holds it owns the texture.</summary>
public sealed class ImageLoadInfo
{
    public string? imageName { get; set; }

    /// <summary>Null when there is none.</summary>
    public Texture? texture { get; set; }
}
