namespace Korvanta.Modes.Story;

/// <summary>Somebody who talks, or listens: smaller then, and in the dark.</summary>
public sealed class TalkPortraitItem : Component
{
    public Portrait _Photo = null!;

    /// <summary>Sides of the portrait.</summary>
    public float Talking { get; set; } = 256;
    public float Listening { get; set; } = 180;

    /// <summary>Stands free, without the ground of his show.</summary>
    public bool IsCutOut { get; set; }

    public void Setup(int typeId, PlayerData player, bool isTalker)
    {
        _Photo.Photo = player.BasePhotoName ?? "";
        if (!IsCutOut) _Photo.Brand = player.GetPlayerFactionString();
        _Photo.Box.Set("lost", !isTalker);
        // In a high window whoever stands free grows with the sky above him.
        var side = (isTalker ? Talking : Listening) * (IsCutOut ? Math.Clamp(Screen.Height / 720, 1, 1.16f) : 1);
        Node.Need<Box>().Size = new(side, side);
    }
}
