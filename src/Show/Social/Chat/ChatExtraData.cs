using System.Text.Json;

namespace Korvanta.Social.Chat;

/// <summary>What a chat message tells of its sender. It travels as JSON beside the text, and the server vouches for name and club.</summary>
public sealed class ChatExtraData
{
    static readonly JsonSerializerOptions withFields = new() { IncludeFields = true };

    public string UserName = "";
    public string ClubName = "";
    public string FavoriteTeam = "";
    public string Data = "";

    public static ChatExtraData Of(UserData user) => new() { UserName = user.Name, ClubName = ClubOf(user) };

    /// <summary>The club that somebody is in now; the name of one that he has left doesn't count.</summary>
    public static string ClubOf(UserData user) => user.HasClub ? user.LastKnownClubName ?? "" : "";

    /// <summary>Null when the text is no such record.</summary>
    public static ChatExtraData? Parse(string json)
    {
        try { return JsonSerializer.Deserialize<ChatExtraData>(json, withFields); }
        catch (JsonException) { return null; }
    }

    public string ToJson() => JsonSerializer.Serialize(this, withFields);
}
