namespace Korvanta.ContentBuilder.Tables;

/// <summary>Writes the moves' table: what the rules and the move menu know of a move.</summary>
static class Moves
{
    public static IEnumerable<Line> Table(Sources sources)
    {
        foreach (var move in sources.Page("moves.txt"))
        {
            if (move.Key != "move") throw new ContentException(move, $"\"{move.Key}\" is no move");
            var record = new Line(move, "WrestleMoveInfo").With("id", move.Value).With("displayName", move.Need("name"))
                .With("positioning", move["positioning"] ?? (move["use"] == "follow" ? "Arbitrary" : "VictimCenterExact"))
                .With("moveType", move["broken"] == "yes" ? "SubmissionHoldThatsBroken" : move["ropes"] == "yes" ? "JumpOffRopes" : "Standard");
            if (move["use"] is "signature" or "finisher" or "follow" or "hold")
                record.With(new Line(move, "tapTimes").With(new Line(move, "TapDefinition").With("Type", "Tap").With("Time", "0.6")));
            yield return record;
        }
    }
}
