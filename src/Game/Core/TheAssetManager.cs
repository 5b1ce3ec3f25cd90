using Engine.Content;

namespace Korvanta.Core;

/// <summary>Finds the templates of screens and dialogs by name.</summary>
public static partial class TheAssetManager
{
    public static UIScreen? LoadScreen(string screen_name) => Layout.Find<UIScreen>(screen_name);
}

/// <summary>Finds pictures by name, in whatever atlas holds them.</summary>
public static partial class TheSpriteManager
{
    public static Sprite? FindSprite(string name) => Sprite.Find(name);

    /// <summary>Forgets what was looked up; the next scene has other atlases.</summary>
    public static void Clear() { }
}
