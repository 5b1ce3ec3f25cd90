namespace Korvanta.Careers;

/// <summary>Somebody who plays: by how much his taps miss the middle, and how long he has each day.</summary>
public sealed record Hand(string Name, float Scatter, TimeSpan Day)
{
    /// <summary>So many evenings without anything new, and he stays away for good.</summary>
    public int Patience { get; init; } = 21;

    /// <summary>Trains two men and a woman alone, and whomever the game points at.</summary>
    public bool HasFavourites { get; init; }

    public bool KeepsGold { get; init; }

    /// <summary>The days that he spends elsewhere.</summary>
    public Range Away { get; init; }

    public bool Plays(int day) => day < Away.Start.Value || day >= Away.End.Value;

    static readonly TimeSpan anHour = TimeSpan.FromHours(1);
    const float Beginner = 0.15f, Average = 0.08f, Expert = 0.04f;

    public static readonly Hand[] All =
    [
        new("beginner", Beginner, anHour / 2) { Patience = 15 },
        new("average", Average, anHour) { Patience = 15 },
        new("expert", Expert, 2 * anHour) { Patience = 15 },
        new("loyal", Average, anHour) { HasFavourites = true },
        new("thrifty", Average, anHour) { KeepsGold = true },
        new("traveller", Average, anHour) { Away = 21..35 },
        new("hurried", Average, anHour / 6) { Patience = 35 }, // which are six hours of play
    ];
}
