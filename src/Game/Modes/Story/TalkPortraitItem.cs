namespace Korvanta.Modes.Story;

/// <summary>Somebody who talks, or listens: smaller then, and in the dark.</summary>
public sealed class TalkPortraitItem : Component
{
    const float Talking = 256, Listening = 180;

    public Portrait _Photo = null!;

    public void Setup(int typeId, PlayerData player, bool isTalker)
    {
        (_Photo.Photo, _Photo.Brand) = (player.BasePhotoName ?? "", player.GetPlayerFactionString());
        _Photo.Box.Set("lost", !isTalker);
        Node.Need<Box>().Size = new(isTalker ? Talking : Listening, isTalker ? Talking : Listening);
    }
}
