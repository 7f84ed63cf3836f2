/*
 * Builds the basic shapes as signed distance functions, negative inside, each paired with a box
 * that must hold the whole surface, because callers judge by that box alone what is far away.
 * Whatever doesn't depend on the sampled point is worked out once, before the function is made,
 * since meshing calls it for many points. No paint is passed, so the shapes start out as Clay
 * until a method such as Painted gives a new Field.
 */
using Saucepan.Engine.Drawing;

namespace Saucepan.Content.Models.Kit;

public sealed partial class Field
{
    public static Field Ball(float radius) => new(Box(new(radius)), p => p.Length() - radius);

    /// <summary>A ball with three radii.</summary>
    public static Field Egg(float x, float y, float z)
    {
        var radii = new Vector3(x, y, z);
        var least = MathF.Min(x, MathF.Min(y, z));
        return new(
            Box(radii),
            p =>
            {
                var unit = p / radii;
                var length = unit.Length();
                // Dividing by the radii twice gives the steepness of the scaled length, which
                // turns it back into real units. Radii (2, 1, 1) at (4, 0, 0): length 2, slope 1,
                // distance 2 * 1 / 1 = 2.
                var slope = (unit / radii).Length();
                // Deep inside, near a long axis, the formula says far too much.
                return slope < 1e-5f ? -least : MathF.Max(-least, length * (length - 1) / slope);
            }
        );
    }

    /// <summary>A box by its full size.</summary>
    public static Field Box(float width, float height, float depth, float rounding)
    {
        var half = new Vector3(width, height, depth) / 2;
        // Shrunk first, because subtracting the rounding later pushes the surface out again to the
        // asked size. The rounding must not exceed half the shortest side, or the core turns
        // negative.
        var core = half - new Vector3(rounding);
        return new(
            Box(half),
            p =>
            {
                var out3 = Vector3.Abs(p) - core;
                // Counts only when the point is within all walls of the core; the nearest wall
                // then decides.
                var inside = MathF.Min(MathF.Max(out3.X, MathF.Max(out3.Y, out3.Z)), 0);
                return Vector3.Max(out3, Vector3.Zero).Length() + inside - rounding;
            }
        );
    }

    /// <summary>A lying cylinder's end: a coin of this full height.</summary>
    public static Field Disc(float radius, float height, float rounding) =>
        new(
            Box(new(radius, height / 2, radius)),
            p =>
                Corner(
                    MathF.Sqrt(p.X * p.X + p.Z * p.Z) - radius + rounding,
                    MathF.Abs(p.Y) - height / 2 + rounding
                ) - rounding
        );

    /// <summary>A lying ring.</summary>
    public static Field Hoop(float radius, float thickness) =>
        new(
            Box(new(radius + thickness, thickness, radius + thickness)),
            p =>
            {
                var across = MathF.Sqrt(p.X * p.X + p.Z * p.Z) - radius;
                return MathF.Sqrt(across * across + p.Y * p.Y) - thickness;
            }
        );

    /// <summary>A smooth tube through points whose W is the radius there.</summary>
    public static Field Tube(params Vector4[] points)
    {
        const int steps = 3;
        var curve = new ThickCurve(points);
        var path = curve.Steps(steps);
        var links = new (Vector3 From, Vector3 Along, float Scale, float Radius, float Growth)[
            path.Length - 1
        ];
        var min = new Vector3(float.PositiveInfinity);
        // An inverted box, so the first point replaces both ends.
        var max = -min;
        for (var i = 0; i < path.Length; i++)
        {
            min = Vector3.Min(min, path[i].AsVector3() - new Vector3(path[i].W));
            max = Vector3.Max(max, path[i].AsVector3() + new Vector3(path[i].W));
            // There is one link fewer than points; the last point only widens the box.
            if (i == links.Length)
                break;
            var along = path[i + 1] - path[i];
            var way = along.AsVector3();
            // Neighbouring points must differ, or the scale becomes infinite.
            links[i] = (path[i].AsVector3(), way, 1 / way.LengthSquared(), path[i].W, along.W);
        }

        return new(
            Bounds.FromMinMax(min, max),
            p =>
            {
                var nearest = float.PositiveInfinity;
                var place = 0f;
                for (var i = 0; i < links.Length; i++)
                {
                    ref var link = ref links[i];
                    var offset = p - link.From;
                    var share = Shape.Share(Vector3.Dot(offset, link.Along) * link.Scale);
                    var here =
                        (offset - link.Along * share).Length() - link.Radius - link.Growth * share;
                    if (here >= nearest)
                        continue;
                    nearest = here;
                    // Link number plus share: 4.5 becomes 4.5 / 3 = 1.5 on the curve.
                    place = i + share;
                }
                // The links only find the place: the curve itself has no corners.
                return curve.IsStraight ? nearest : curve.Distance(p, place / steps);
            }
        );
    }

    /// <summary>A closed outline of (radius, height) points turned round the y axis.</summary>
    public static Field Lathe(float rounding, params Vector2[] outline)
    {
        // The array is kept, not copied, so it must not change afterwards. The radius is never
        // negative, so only the outline's side with X from 0 up is sampled.
        var (min, max) = Outline.Extent(outline);
        var reach = max.X + rounding;
        return new(
            Bounds.FromMinMax(
                new(-reach, min.Y - rounding, -reach),
                new(reach, max.Y + rounding, reach)
            ),
            p => Outline.Distance(outline, new(MathF.Sqrt(p.X * p.X + p.Z * p.Z), p.Y)) - rounding
        );
    }

    /// <summary>A plate that faces +z, with this outline and full thickness.</summary>
    public static Field Plate(float thickness, float rounding, params Vector2[] outline)
    {
        var (min, max) = Outline.Extent(outline);
        // The rounding widens the outline but not the thickness: only the z wall is drawn in
        // before it is subtracted.
        var half = thickness / 2;
        return new(
            Bounds.FromMinMax(
                new(min - new Vector2(rounding), -half),
                new(max + new Vector2(rounding), half)
            ),
            p =>
                Corner(Outline.Distance(outline, new(p.X, p.Y)), MathF.Abs(p.Z) - half + rounding)
                - rounding
        );
    }

    /// <summary>Distance to a corner between two walls, from how far a point lies beyond each.</summary>
    public static float Corner(float a, float b) =>
        MathF.Min(MathF.Max(a, b), 0) + new Vector2(MathF.Max(a, 0), MathF.Max(b, 0)).Length();

    private static Bounds Box(Vector3 half) => new(Vector3.Zero, half);
}
