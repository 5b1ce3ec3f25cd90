namespace Korvanta.Social;

/// <summary>The three currencies that members give to their club. In its chest they go by the same ids.</summary>
public static class ClubTokens
{
    public const string Helmets = "Helmets", Balls = "Balls", Gloves = "Gloves";

    public static readonly IReadOnlyList<string> All = [Helmets, Balls, Gloves];
}
