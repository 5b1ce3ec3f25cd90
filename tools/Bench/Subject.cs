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

    protected static double Took(Action work)
    {
        var start = Stopwatch.GetTimestamp();
        work();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }

    /// <summary>
    /// Two pieces of work in turns, so that whatever else the machine does meets both. Each tells its own milliseconds, and pays for no
    /// garbage but its own. The ratio is the middle one of all pairs, because times wander together.
    /// </summary>
    protected static Figure Compare(int rounds, Func<double> ours, Func<double> theirs)
    {
        var (own, other, ratios) = (new double[rounds], new double[rounds], new double[rounds]);
        for (var i = -Math.Max(10, rounds / 4); i < rounds; i++)
        {
            var isFirst = i % 2 == 0; // the second finds the caches warm
            var first = Turn(isFirst ? ours : theirs);
            var second = Turn(isFirst ? theirs : ours);
            if (i < 0) continue;
            (own[i], other[i]) = isFirst ? (first, second) : (second, first);
            ratios[i] = own[i] / other[i];
        }
        return new("", Median(own), "ms", Baseline: Median(other)) { Ratio = Median(ratios) };

        static double Turn(Func<double> work)
        {
            GC.Collect(0); // a whole one gives memory back, and whoever needs much would pay for getting it again
            return work();
        }
    }

    protected static double Median(IEnumerable<double> values) => At([.. values.Order()], 0.5);

    /// <summary>That part of the sorted times lies below it: 0.5 for the median.</summary>
    protected static double At(double[] sorted, double share) => sorted[(int)((sorted.Length - 1) * share)];
}

/// <summary>One line: "name value unit | baseline | ratio | limit". Most limits the value, or with a baseline the ratio.</summary>
sealed record Figure(string Name, double Value, string Unit, double Most = double.NaN, double Baseline = double.NaN, double MostRatio = double.NaN,
    double LeastRatio = double.NaN)
{
    public const string Missed = "  MISSED";

    public double Ratio { get; init; } = Value / Baseline;

    public bool IsMissed => Value > Most || Ratio > MostRatio || Ratio < LeastRatio;

    public override string ToString()
    {
        string Show(double number, string unit = "") => double.IsNaN(number) ? "-" : $"{number:0.###}{unit}";
        var limits = string.Join(", ", new[] { Show(Most, $" {Unit}"), Show(MostRatio, "x"), double.IsNaN(LeastRatio) ? "-" : $"at least {LeastRatio}x" }.Where(limit => limit != "-"));
        return $"{Name} {Show(Value)} {Unit} | {Show(Baseline, $" {Unit}")} | {Show(Ratio, "x")} | {(limits == "" ? "-" : limits)}{(IsMissed ? Missed : "")}";
    }
}
