namespace Korvanta.Social.Friends;

/// <summary>A friend of the social network.</summary>
public sealed class FacebookFriendData
{
    public string? id { get; set; }
    public string? name { get; set; }
    public string? pictureUrl { get; set; }

    /// <summary>Nobody asks the network for it.</summary>
    public bool installed { get; set; }
}
