namespace Korvanta.Core.Loading;

/// <summary>A picture that lists ask for. Each kind knows how it is loaded.</summary>
public abstract class ImageType
{
    public abstract Steps Load(Action<ImageLoadInfo>? callback);
}
