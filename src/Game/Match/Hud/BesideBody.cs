namespace Korvanta.Match.Hud;

/// <summary>A sign that stands beside whom it is about.</summary>
public abstract class BesideBody : Sign
{
    /// <summary>What panels and menu leave free above and below the middle of the screen, and at its sides.</summary>
    const float Highest = 175, Lowest = -110, Rim = 12;

    /// <summary>Metres around the joints that belong to the body.</summary>
    const float Flesh = 0.2f;

    /// <summary>How bad it is to stand on the other one's side, if it is as near to him.</summary>
    const float Between = 10;

    Wrestler? owner, other;

    /// <param name="other">Whoever stands beside him.</param>
    protected void StandBeside(Wrestler? owner, Wrestler? other)
    {
        (this.owner, this.other) = (owner, other);
        if (Node.IsShown) Appear();
    }

    /// <summary>Beside his chest, beside his head, above that and above him; only in need between the two, where it might be the other one's.</summary>
    protected override IEnumerable<(Vector2 Place, float Cost)> PlacesIn(Clearing ring)
    {
        var model = owner == null ? null : owner.ModelInfo;
        var rival = other == null ? null : other.ModelInfo;
        if (model == null) yield break;
        var (half, chest, metre) = (Room * 0.5f, ring.At(model.TorsoUpper.Position), ring.MetreAt(model.TorsoUpper.Position));
        var (low, high) = (chest, chest);
        foreach (var joint in (Node[])[model.Head, model.Root, model.LeftFoot, model.RightFoot, model.LeftHand, model.RightHand])
        {
            var at = ring.At(joint.Position);
            (low, high) = (new(Math.Min(low.X, at.X), Math.Min(low.Y, at.Y)), new(Math.Max(high.X, at.X), Math.Max(high.Y, at.Y)));
        }
        var away = rival == null ? 0 : ring.At(rival.TorsoUpper.Position).X - chest.X;
        var outwards = away > 0 ? -1 : 1;
        foreach (var side in (int[])[outwards, -outwards])
        {
            var cost = side == outwards ? 0 : Between * Math.Clamp(2 * (half.X * 2 + Flesh * metre) / Math.Max(Math.Abs(away), 1), 0, 1);
            var (beside, above) = (side > 0 ? high.X + Flesh * metre + half.X : low.X - Flesh * metre - half.X, high.Y + (Clearing.ToHead + Clearing.Head) * metre);
            yield return (Inside(new(beside, chest.Y)), cost);
            yield return (Inside(new(beside, above - half.Y)), cost + 1);
            yield return (Inside(new(beside, above + half.Y)), cost + 2);
            yield return (Inside(new(chest.X + side * half.X, above + half.Y)), cost + 2);
            yield return (Inside(new(chest.X + side * half.X, Highest)), cost + 4);
        }

        Vector2 Inside(Vector2 place)
        {
            var wide = Screen.Width / 2 - half.X - Rim;
            return new(Math.Clamp(place.X, -wide, wide), Math.Clamp(place.Y, Lowest, Highest));
        }
    }
}
