namespace Korvanta.Server.Accounts;

/// <summary>Counts tries, so that guessing and flooding come to an end. Forgotten when the server stops.</summary>
public sealed class Patience(TimeProvider time)
{
    /// <summary>Of each kind. Beyond that the oldest is forgotten: refusing instead would lock out everybody who comes later.</summary>
    const int MostSubjects = 10_000;

    readonly Dictionary<string, Tries> kinds = [];

    /// <summary>Whether one more is fine, at most so many in the given time.</summary>
    /// <param name="kind">Whoever floods one kind doesn't make us forget the tries of another.</param>
    public bool Allows(string kind, string subject, int most, TimeSpan within)
    {
        lock (kinds)
        {
            if (!kinds.TryGetValue(kind, out var tries)) kinds.Add(kind, tries = new());
            var now = time.GetTimestamp();
            if (tries.Of.TryGetValue(subject, out var known) && known.Until > now)
            {
                known.Count++;
                return known.Count <= most;
            }
            tries.Of[subject] = new() { Count = 1, Until = now + (long)(within.TotalSeconds * time.TimestampFrequency) };
            tries.Order.Enqueue(subject);
            while (tries.Order.Count > MostSubjects) tries.Of.Remove(tries.Order.Dequeue());
            return most > 0;
        }
    }

    sealed class Tries
    {
        public readonly Dictionary<string, Try> Of = [];
        public readonly Queue<string> Order = [];
    }

    sealed class Try
    {
        public int Count;
        public long Until;
    }
}
