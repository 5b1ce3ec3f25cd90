using System.Diagnostics;

namespace Korvanta.Bench;

/// <summary>Something whose speed is watched. Whoever derives from it is found and measured.</summary>
abstract class Subject
{
    /// <summary>Of the figures it gives, so that one alone can be asked for.</summary>
    public abstract string[] Names { get; }
    public abstract IEnumerable<Figure> Measure();

    /// <summary>Milliseconds of each round after some to warm up, sorted.</summary>
    protected static double[] Time(int rounds, Action<int> round)
    {
        for (var i = 0; i < Math.Min(rounds, 30); i++) round(i);
        var times = new double[rounds];
        for (var i = 0; i < rounds; i++)
        {
            var start = Stopwatch.GetTimestamp();
            round(i);
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times;
    }

    /// <summary>That part of the sorted times lies below it: 0.5 for the median.</summary>
    protected static double At(double[] sorted, double share) => sorted[(int)((sorted.Length - 1) * share)];
}

/// <summary>One line: "name value unit | baseline | ratio | limit". Most limits the value, or with a baseline the ratio.</summary>
sealed record Figure(string Name, double Value, string Unit, double Most = double.NaN, double Baseline = double.NaN, double MostRatio = double.NaN,
    double LeastRatio = double.NaN)
{
    double Ratio => Value / Baseline;

    public bool IsMissed => Value > Most || Ratio > MostRatio || Ratio < LeastRatio;

    public override string ToString()
    {
        string Show(double number, string unit = "") => double.IsNaN(number) ? "-" : $"{number:0.###}{unit}";
        var limits = string.Join(", ", new[] { Show(Most, $" {Unit}"), Show(MostRatio, "x"), double.IsNaN(LeastRatio) ? "-" : $"at least {LeastRatio}x" }.Where(limit => limit != "-"));
        return $"{Name} {Show(Value)} {Unit} | {Show(Baseline, $" {Unit}")} | {Show(Ratio, "x")} | {(limits == "" ? "-" : limits)}{(IsMissed ? "  MISSED" : "")}";
    }
}
