namespace Korvanta.Core.Loading;

/// <summary>Finds pictures by name: in the atlases of the menus while they stand, and among those that ship with the game.</summary>
public static class TheSpriteManager
{
    static FESpriteManager? _Instance;

    public static void Create(FESpriteManager me) => _Instance = me;
    public static void Clear() => _Instance = null;

    public static Sprite? FindSprite(string name)
    {
        var own = _Instance != null ? _Instance.FindSprite(name) : null;
        return own != null ? own : Sprite.Find(name);
    }
}
