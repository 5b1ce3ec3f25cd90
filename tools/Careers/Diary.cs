namespace Korvanta.Careers;

/// <summary>What a career came to. Travels as JSON from the process that played it.</summary>
public sealed class Diary
{
    /// <summary>Day and number of matches when something was reached for the first time.</summary>
    public Dictionary<string, int[]> Reached { get; set; } = [];

    /// <summary>For each currency what came in and what went out, day by day.</summary>
    public Dictionary<string, List<long[]>> Books { get; set; } = [];

    /// <summary>By tenths of the chance that was shown: matches and wins.</summary>
    public int[][] Chances { get; set; } = [.. Enumerable.Range(0, 10).Select(static _ => new int[2])];

    /// <summary>By match of a story: how often it was fought, how often it should have been won and how often it was.</summary>
    public Dictionary<string, double[]> Bouts { get; set; } = [];

    /// <summary>What is left at the end.</summary>
    public Dictionary<string, long> Left { get; set; } = [];

    /// <summary>Evenings on which there was something new: a story, a level, a superstar, a star, a medal.</summary>
    public SortedSet<int> News { get; set; } = [];

    /// <summary>By achievement, how far he is on the way to its last medal.</summary>
    public Dictionary<int, string> Short { get; set; } = [];

    /// <summary>The ratings of all men, the best first, on some days.</summary>
    public Dictionary<int, int[]> Men { get; set; } = [];

    public int Day { get; set; }

    /// <summary>Days on which he played.</summary>
    public int Evenings { get; set; }
    public int Matches { get; set; }

    /// <summary>Seconds in which the player had time, but nothing to play.</summary>
    public double Idle { get; set; }

    /// <summary>The title match or story at which he stood at the end.</summary>
    public string Stands { get; set; } = "";

    /// <param name="isNews">Whether it is something to look forward to.</param>
    public void Reach(string what, bool isNews = true)
    {
        if (Reached.TryAdd(what, [Day, Matches]) && isNews) News.Add(Evenings);
    }

    public void Book(string currency, long amount)
    {
        if (!Books.TryGetValue(currency, out var days)) Books[currency] = days = [];
        while (days.Count < Day) days.Add([0, 0]);
        if (amount > 0) days[^1][0] += amount;
        else days[^1][1] -= amount;
    }

    public void CountMatch(string name, float? shown, bool isWon)
    {
        Matches++;
        if (shown is not { } chance) return;
        if (!Bouts.TryGetValue(name, out var bout)) Bouts[name] = bout = [0, 0, 0];
        (bout[0], bout[1], bout[2]) = (bout[0] + 1, bout[1] + chance, bout[2] + (isWon ? 1 : 0));
        var tenth = Chances[Math.Clamp((int)(chance * 10), 0, 9)];
        tenth[0]++;
        if (isWon) tenth[1]++;
    }

    /// <summary>The longest time without anything new, and the evening after which it began. Whoever stays away misses nothing.</summary>
    public (int Evenings, int After) LongestLull() =>
        News.Prepend(1).Zip(News.Append(Evenings), static (last, next) => (next - last, last)).MaxBy(static lull => lull.Item1);
}
