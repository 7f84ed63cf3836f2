using Saucepan.Engine.Drawing;

namespace Saucepan.Desktop.Drawing;

/// <summary>
/// Things that lie about darken what is close to them, which puts them on the table instead of in front of it. Each
/// counts as an egg of its size. Furniture has this shade baked in.
/// </summary>
internal sealed class LooseThings
{
    public const int Most = 10;

    // Half across, in metres: a cutting board still counts, a stool doesn't.
    private const float Largest = 0.28f;

    // In sizes of the thing; beyond that its shade can't be seen.
    private const float Reach = 2.2f;

    private readonly List<(Renderer Renderer, Bounds Near, Egg Shape)> things = [];
    private readonly Vector4[] rows = new Vector4[Most * 3];
    private bool isSorted;

    public void Clear() => things.Clear();

    public void Consider(Renderer renderer, in Matrix4x4 pose)
    {
        var bounds = renderer.Bounds;
        if (!renderer.CastsShadow || bounds.Extents.Length() > Largest)
            return;
        var near = bounds with { Extents = bounds.Extents * Reach };
        things.Add((renderer, near, new Egg(renderer.LocalBounds, pose)));
        isSorted = false;
    }

    /// <summary>Tells the program in use which things are close enough to darken this one.</summary>
    public void Describe(ShaderProgram program, Renderer renderer)
    {
        // The largest first, or a bowl would lose its shade to the pieces in it.
        if (!isSorted)
            things.Sort(
                static (a, b) =>
                    b.Near.Extents.LengthSquared().CompareTo(a.Near.Extents.LengthSquared())
            );
        isSorted = true;
        var count = 0;
        var bounds = renderer.Bounds;
        // Nothing lies on a guest: what is held out to one would only bruise its face.
        var most = renderer is JointedRenderer { Limbs.Length: > 0 } ? 0 : Most;
        foreach (var (thing, near, shape) in things)
        {
            if (count == most || thing == renderer || !near.Intersects(bounds))
                continue;
            shape.Write(rows.AsSpan(count++ * 3, 3));
        }
        ShaderProgram.Set(program.Find("looseCount"), count);
        if (count > 0)
            ShaderProgram.Set(program.Find("loose"), rows.AsSpan(0, count * 3));
    }

    /// <summary>From the world into a space where the thing is a ball of radius 1.</summary>
    private readonly struct Egg(Bounds bounds, Matrix4x4 pose)
    {
        private readonly Matrix4x4 toBall = Invert(
            Matrix4x4.CreateScale(Vector3.Max(bounds.Extents, new(1e-3f)))
                * Matrix4x4.CreateTranslation(bounds.Center)
                * pose
        );

        public void Write(Span<Vector4> rows) => ShaderProgram.WriteRows(toBall, rows);

        private static Matrix4x4 Invert(Matrix4x4 matrix) =>
            Matrix4x4.Invert(matrix, out var inverse) ? inverse : default;
    }
}
