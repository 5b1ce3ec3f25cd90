namespace Korvanta.Match.Arena;

/// <summary>The people, four corners each. The shader turns them towards the camera, lets them hop and raises their arms.</summary>
static class Stands
{
    /// <summary>One of so many has a camera with him.</summary>
    const int Photographers = 5;

    /// <summary>For each sector of the bowl its people, and their cameras. A corner's normal holds rhythm, picture and size, less than 0 for a mirrored one.</summary>
    public static IEnumerable<(Mesh People, Mesh Cameras)> Build(int sectors)
    {
        var seats = Enumerable.Range(0, sectors).Select(static _ => new List<(Vector3 Seat, Vector3 Fact, byte Shade)>()).ToArray();
        var random = new Random(11);
        foreach (var (radius, height) in ((float, float)[])[(7.4f, Ring.Floor + 0.12f), (8.3f, Ring.Floor + 0.12f), .. HallPlan.Rows])
        {
            var step = (radius < 10 ? 0.82f : radius > 20 ? 0.92f : 0.76f) / radius;
            for (var angle = HallPlan.StageGap + 0.04f; angle < MathF.Tau - HallPlan.StageGap - 0.04f; angle += step * (0.9f + 0.25f * random.NextSingle()))
            {
                if (random.Next(14) == 0) continue; // an aisle, a late guest
                var (person, size) = (random.Next(CrowdSheet.People), 0.92f + 0.16f * random.NextSingle());
                seats[(int)(angle / MathF.Tau * sectors)].Add((HallPlan.At(angle, radius, height - 0.25f),
                    new(random.NextSingle(), person, random.Next(2) == 0 && !CrowdSheet.HasSign(person) ? -size : size), (byte)(190 + random.Next(66))));
            }
        }
        return seats.Select(static sector => (Build(sector), Build([.. sector.Where(static (_, i) => i % Photographers == 0)])));
    }

    static Mesh Build(List<(Vector3 Seat, Vector3 Fact, byte Shade)> seats) => new()
    {
        Points = [.. seats.SelectMany(static seat => Enumerable.Repeat(seat.Seat, 4))],
        Normals = [.. seats.SelectMany(static seat => Enumerable.Repeat(seat.Fact, 4))],
        Coordinates = [.. seats.SelectMany(static _ => (Vector2[])[new(0, 0), new(1, 0), new(1, 1), new(0, 1)])],
        Colors = [.. seats.SelectMany(static seat => Enumerable.Repeat(new Color(seat.Shade, seat.Shade, seat.Shade), 4))],
        Triangles = [.. Enumerable.Range(0, seats.Count).SelectMany(static i => (int[])[i * 4, i * 4 + 1, i * 4 + 2, i * 4, i * 4 + 2, i * 4 + 3])],
    };
}
