namespace Korvanta.Server.Accounts;

/// <summary>Counts tries, so that guessing and flooding come to an end. Forgotten when the server stops.</summary>
public sealed class Patience(TimeProvider time)
{
    const int MostSubjects = 10_000;

    readonly Dictionary<string, (int Count, long Until)> tries = [];

    /// <summary>Whether one more is fine, at most so many in the given time.</summary>
    public bool Allows(string subject, int most, TimeSpan within)
    {
        lock (tries)
        {
            var now = time.GetTimestamp();
            if (tries.Count >= MostSubjects)
                foreach (var old in tries.Where(entry => entry.Value.Until <= now).Select(entry => entry.Key).ToList())
                    tries.Remove(old);
            if (!tries.TryGetValue(subject, out var known) || known.Until <= now)
                known = (0, now + (long)(within.TotalSeconds * time.TimestampFrequency));
            if (known.Count >= most || tries.Count >= MostSubjects) return false;
            tries[subject] = (known.Count + 1, known.Until);
            return true;
        }
    }
}
