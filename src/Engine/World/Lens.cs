namespace Engine.World;

readonly record struct Lens(Vector3 Place, Quaternion Turn, float View)
{
    public static Lens Between(Lens a, Lens b, float t) =>
        new(Vector3.Lerp(a.Place, b.Place, t), Quaternion.Lerp(a.Turn, b.Turn, t), Maths.Lerp(a.View, b.View, t));
}
