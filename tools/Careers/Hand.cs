namespace Korvanta.Careers;

/// <summary>Somebody who plays: by how much his taps miss the middle, and how long he has each day.</summary>
public sealed record Hand(string Name, float Scatter, TimeSpan Day)
{
    public static readonly Hand[] All =
    [
        new("beginner", 0.150f, TimeSpan.FromMinutes(30)),
        new("average", 0.080f, TimeSpan.FromHours(1)),
        new("expert", 0.040f, TimeSpan.FromHours(2)),
    ];
}
