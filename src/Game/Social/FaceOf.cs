namespace Korvanta.Social;

/// <summary>Gives everybody a face of the cast, always the same one.</summary>
static class FaceOf
{
    public static void Show(Portrait? portrait, string? name)
    {
        if (portrait == null) return;
        var cast = Array.FindAll(App.PlayerDataList?.Players ?? [], player => player.Active && !string.IsNullOrEmpty(player.BasePhotoName));
        if (cast.Length == 0) return;
        var face = cast[NumberOf(name) % cast.Length];
        (portrait.Photo, portrait.Brand) = ((string)face.BasePhotoName!, face.GetPlayerFactionString());
    }

    /// <summary>The same for a name at every start, unlike its hash code.</summary>
    public static uint NumberOf(string? name) => (name ?? "").Aggregate(17u, static (sum, letter) => unchecked(sum * 31 + letter));
}
