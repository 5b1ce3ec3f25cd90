namespace Korvanta.Core.Loading;

public sealed partial class SceneLoad
{
    public static bool IsLoadingFrom(ESceneList scene) => scene == loadFrom;
}
