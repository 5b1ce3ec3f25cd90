namespace Korvanta.Match.Hud;

/// <summary>Something printed beside a body. It goes along with that body, and hides no face.</summary>
public abstract class BesideBody : Component
{
    /// <summary>What panels and menu leave free above and below the middle of the screen, and at its sides.</summary>
    const float Highest = 175, Lowest = -110, Rim = 12;

    /// <summary>How fast it changes its place beside the body: a share of what is missing, each second.</summary>
    const float Pull = 9;

    const int Places = 6;

    public Box box = null!;

    Wrestler? owner, other;
    /// <summary>From his chest: it goes along with him at once, and changes its place beside him softly.</summary>
    Vector2 way;
    int chosen;

    /// <summary>What is printed takes so much room.</summary>
    protected abstract Vector2 Size { get; }

    // Behind a cut both still take their places.
    protected override void EachFrame() => Place(isNew: CameraManager.Instance?.HasJustCut == true);

    /// <param name="other">Whoever stands beside him.</param>
    protected void StandBeside(Wrestler? owner, Wrestler? other)
    {
        (this.owner, this.other) = (owner, other);
        Place(isNew: true);
    }

    protected virtual void MoveTo(Vector2 place) => box.Offset = place;

    /// <summary>Whether it stands on a box of the screen.</summary>
    public bool Covers(Box other)
    {
        if (!Node.Active) return false;
        var way = MiddleOf(other) - MiddleOf(box);
        return Math.Abs(way.X) < (other.Width + box.Width) / 2 && Math.Abs(way.Y) < (other.Height + box.Height) / 2;

        static Vector2 MiddleOf(Box box) => new(
            (box.AnchorMin.X - 0.5f) * Screen.Width + box.Offset.X + (0.5f - box.Pivot.X) * box.Width,
            (box.AnchorMin.Y - 0.5f) * Screen.Height + box.Offset.Y + (0.5f - box.Pivot.Y) * box.Height);
    }

    /// <summary>A new one takes the best place. Later it leaves its place beside the body only for one that is much better.</summary>
    void Place(bool isNew)
    {
        var camera = CameraManager.MainCamera;
        if (camera == null || Silhouette.Of(owner, camera) is not { } body) return;
        var rival = Silhouette.Of(other, camera);
        var outwards = rival?.Chest.X > body.Chest.X ? -1 : 1;
        var half = Size * 0.5f;
        var least = float.MaxValue;
        var (best, spot) = (0, Vector2.Zero);
        for (var i = 0; i < Places; i++)
        {
            var place = Spot(i);
            var cost = i + body.Hidden(place, half) + (rival?.Hidden(place, half) ?? 0) - (i == chosen && !isNew ? Places : 0);
            if (cost < least) (least, best, spot) = (cost, i, place);
        }
        (chosen, way) = (best, isNew ? spot - body.Chest : Vector2.Lerp(way, spot - body.Chest, 1 - MathF.Exp(-Pull * Clock.Game.Delta)));
        MoveTo(Inside(body.Chest + way));

        // Beside his chest, beside his head and above him; away from the other one first.
        Vector2 Spot(int place)
        {
            var side = place < Places / 2 ? outwards : -outwards;
            var beside = side > 0 ? body.High.X + half.X : body.Low.X - half.X;
            var (x, y) = (place % (Places / 2)) switch
            {
                0 => (beside, body.Chest.Y),
                1 => (beside, body.High.Y - half.Y),
                _ => (body.Chest.X + side * half.X, body.High.Y + half.Y),
            };
            return Inside(new(x, y));
        }

        Vector2 Inside(Vector2 place)
        {
            var wide = Screen.Width / 2 - half.X - Rim;
            return new(Math.Clamp(place.X, -wide, wide), Math.Clamp(place.Y, Lowest, Highest));
        }
    }

    /// <summary>Where a body is on the screen, from its middle.</summary>
    readonly record struct Silhouette(Vector2 Low, Vector2 High, Vector2 Chest, Vector2 Face, float Metre)
    {
        /// <summary>Metres around the joints that belong to the body, and from the middle of a face to its edge.</summary>
        const float Flesh = 0.2f, Cheek = 0.15f;

        public static Silhouette? Of(Wrestler? wrestler, Camera camera)
        {
            var model = wrestler == null ? null : wrestler.ModelInfo;
            if (model == null) return null;
            var (chest, face) = (On(model.TorsoUpper.Position), On(model.Head.Position));
            var metre = 2 * Math.Abs(On(model.TorsoUpper.Position + Vector3.Up * 0.5f).Y - chest.Y);
            var (low, high) = (chest, chest);
            foreach (var joint in (Node[])[model.Head, model.Root, model.LeftFoot, model.RightFoot])
            {
                var at = On(joint.Position);
                (low, high) = (new(Math.Min(low.X, at.X), Math.Min(low.Y, at.Y)), new(Math.Max(high.X, at.X), Math.Max(high.Y, at.Y)));
            }
            var flesh = new Vector2(Flesh, Flesh) * metre;
            return new(low - flesh, high + flesh, chest, face, metre);

            Vector2 On(Vector3 point)
            {
                var seen = camera.ToView(point);
                return new((seen.X - 0.5f) * Screen.Width, (seen.Y - 0.5f) * Screen.Height);
            }
        }

        /// <summary>How bad it is to print there: a face counts most, then the trunk.</summary>
        public float Hidden(Vector2 place, Vector2 half) => 20 * Over(Face, Cheek, place, half) + 5 * Over(Chest, Flesh, place, half);

        float Over(Vector2 middle, float size, Vector2 place, Vector2 half)
        {
            var (x, y) = (half.X + size * Metre - Math.Abs(middle.X - place.X), half.Y + size * Metre - Math.Abs(middle.Y - place.Y));
            return x > 0 && y > 0 ? Math.Min(1, Math.Min(x, y) / (size * Metre)) : 0;
        }
    }
}
