using Saucepan.Engine.Drawing;
using static Saucepan.Content.Models.Kit.Shape;

namespace Saucepan.Content.Models.Kit;

/// <summary>
/// A soft shape: the distance to its surface (negative inside) and its paint, at any point. Fields never change; every
/// method gives a new one, so parts can be reused freely and on all threads.
/// </summary>
public sealed partial class Field
{
    private readonly Func<Vector3, float> distance;
    private readonly Func<Vector3, Paint> paint;

    /// <param name="bounds">A box that holds the whole shape. What lies outside it is lost.</param>
    /// <param name="distance">May fall short of the true distance, but must not exceed it much.</param>
    /// <param name="paint">Nothing: the colour of unpainted clay.</param>
    public Field(Bounds bounds, Func<Vector3, float> distance, Func<Vector3, Paint>? paint = null)
    {
        Bounds = bounds;
        this.distance = distance;
        this.paint = paint ?? (static _ => Clay);
    }

    internal static readonly Paint Clay = "E9D9C4";

    public Bounds Bounds { get; }

    public float Distance(Vector3 point) => distance(point);

    public Paint PaintAt(Vector3 point) => paint(point);

    public Field Painted(Paint paint) => new(Bounds, distance, _ => paint);

    public Field Painted(Func<Vector3, Paint> paint) => new(Bounds, distance, paint);

    /// <summary>Changes the paint that is there: spots, blush, a darker underside.</summary>
    public Field Tinted(Func<Vector3, Paint, Paint> tint) =>
        new(Bounds, distance, p => tint(p, paint(p)));

    public Field At(float x, float y, float z)
    {
        var offset = new Vector3(x, y, z);
        return new(
            Bounds with
            {
                Center = Bounds.Center + offset,
            },
            p => distance(p - offset),
            p => paint(p - offset)
        );
    }

    public Field TurnX(float degrees) => Turn(Vector3.UnitX, degrees);

    public Field TurnY(float degrees) => Turn(Vector3.UnitY, degrees);

    public Field TurnZ(float degrees) => Turn(Vector3.UnitZ, degrees);

    private Field Turn(Vector3 axis, float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(axis, float.DegreesToRadians(degrees));
        return Placed(Matrix4x4.CreateFromQuaternion(turn));
    }

    /// <summary>Moved and turned; the matrix must not scale.</summary>
    internal Field Placed(Matrix4x4 placing)
    {
        Matrix4x4.Invert(placing, out var back);
        return new(
            Bounds.Transform(placing),
            p => distance(Vector3.Transform(p, back)),
            p => paint(Vector3.Transform(p, back))
        );
    }

    public Field Scaled(float factor) =>
        new(
            new(Bounds.Center * factor, Bounds.Extents * factor),
            p => distance(p / factor) * factor,
            p => paint(p / factor)
        );

    public Field Stretched(float x, float y, float z)
    {
        var factors = new Vector3(x, y, z);
        var least = MathF.Min(x, MathF.Min(y, z));
        return new(
            new(Bounds.Center * factors, Bounds.Extents * factors),
            p => distance(p / factors) * least,
            p => paint(p / factors)
        );
    }

    /// <summary>Raises the surface by <paramref name="height"/> times a pattern of −1 to 1; a negative height dents it.</summary>
    public Field Embossed(float height, Func<Vector3, float> pattern)
    {
        // Patterns are costly, and away from the surface nobody sees them.
        var size = Bounds.Size;
        var near = 2 * MathF.Abs(height) + .04f * MathF.Max(size.X, MathF.Max(size.Y, size.Z));
        return new(
            Grow(MathF.Abs(height)),
            p =>
            {
                var smooth = distance(p);
                return MathF.Abs(smooth) > near ? smooth : smooth - height * pattern(p);
            },
            paint
        );
    }

    /// <summary>
    /// Bends space: <paramref name="from"/> says where in the old shape a point of the new one comes from.
    /// </summary>
    /// <param name="reach">How far the surface may leave its old box.</param>
    /// <param name="slope">Less than 1 where the bending squeezes space, so that nothing gets lost.</param>
    public Field Bent(Func<Vector3, Vector3> from, float reach, float slope = .8f) =>
        new(Grow(reach), p => distance(from(p)) * slope, p => paint(from(p)));

    /// <summary>The half at x above 0, on both sides.</summary>
    public Field MirroredX() =>
        new(
            Bounds.Enclose(new Bounds(Bounds.Center * new Vector3(-1, 1, 1), Bounds.Extents)),
            p => distance(p with { X = MathF.Abs(p.X) }),
            p => paint(p with { X = MathF.Abs(p.X) })
        );

    /// <summary>The twin on the other side of x = 0.</summary>
    public Field Mirrored()
    {
        var across = new Vector3(-1, 1, 1);
        return new(
            new(Bounds.Center * across, Bounds.Extents),
            p => distance(p * across),
            p => paint(p * across)
        );
    }

    /// <summary>Copies in a circle round the y axis. The shape itself must point along +z.</summary>
    public Field Ring(int count)
    {
        var step = MathF.Tau / count;
        var reach = new Vector2(
            MathF.Max(MathF.Abs(Bounds.Min.X), MathF.Abs(Bounds.Max.X)),
            MathF.Max(MathF.Abs(Bounds.Min.Z), MathF.Abs(Bounds.Max.Z))
        ).Length();
        Vector3 First(Vector3 p)
        {
            var angle = Stripe(MathF.Atan2(p.X, p.Z), step);
            var radius = MathF.Sqrt(p.X * p.X + p.Z * p.Z);
            return new(MathF.Sin(angle) * radius, p.Y, MathF.Cos(angle) * radius);
        }
        return new(
            new(Bounds.Center with { X = 0, Z = 0 }, new(reach, Bounds.Extents.Y, reach)),
            p => distance(First(p)),
            p => paint(First(p))
        );
    }

    /// <param name="width">How wide the seam is rounded.</param>
    /// <param name="blend">How wide the colours run into each other.</param>
    public Field Join(Field other, float width = .05f, float blend = .02f) =>
        Join(width, blend, this, other);

    /// <summary>Many shapes as one. Cheap: what is far from a point isn't asked.</summary>
    public static Field Join(float width, float blend, params Field[] fields)
    {
        var bounds = fields[0].Bounds;
        foreach (var field in fields)
            bounds = bounds.Enclose(field.Bounds);

        float Distance(Vector3 p)
        {
            var nearest = float.PositiveInfinity;
            foreach (var field in fields)
                if (!field.IsFarther(p, nearest + width))
                    nearest =
                        width > 0
                            ? SoftMin(nearest, field.distance(p), width)
                            : MathF.Min(nearest, field.distance(p));
            return nearest;
        }

        Paint PaintAt(Vector3 p)
        {
            float first = float.PositiveInfinity,
                second = float.PositiveInfinity;
            Field? winner = null,
                runnerUp = null;
            foreach (var field in fields)
            {
                if (field.IsFarther(p, second))
                    continue;
                var here = field.distance(p);
                if (here < first)
                    (first, second, winner, runnerUp) = (here, first, field, winner);
                else if (here < second)
                    (second, runnerUp) = (here, field);
            }
            var own = winner!.paint(p);
            return second - first >= blend
                ? own
                : own.To(runnerUp!.paint(p), .5f - .5f * Soft(0, blend, second - first));
        }

        return new(Grow(bounds, width / 4), Distance, PaintAt);
    }

    /// <summary>Takes the other shape away; the new surface shows the other's paint.</summary>
    public Field Without(Field other, float width = .03f) =>
        new(
            Bounds,
            p =>
            {
                var own = distance(p);
                return other.IsFarther(p, width - own)
                    ? own
                    : -SoftMin(-own, other.distance(p), width);
            },
            p =>
                !other.IsFarther(p, 0) && other.distance(p) < -distance(p)
                    ? other.paint(p)
                    : paint(p)
        );

    /// <summary>Keeps only what lies in the other shape too.</summary>
    public Field Within(Field other, float width = .03f)
    {
        var min = Vector3.Max(Bounds.Min, other.Bounds.Min);
        return new(
            Bounds.FromMinMax(min, Vector3.Max(min, Vector3.Min(Bounds.Max, other.Bounds.Max))),
            p => -SoftMin(-distance(p), -other.distance(p), width),
            paint
        );
    }

    /// <summary>Cuts off everything above a height, with a rounded rim.</summary>
    public Field Below(float height, float width = .03f) =>
        new(
            Bounds.FromMinMax(Bounds.Min, Bounds.Max with { Y = MathF.Min(Bounds.Max.Y, height) }),
            p => -SoftMin(-distance(p), height - p.Y, width),
            paint
        );

    /// <summary>Cuts off everything below a height, with a rounded rim.</summary>
    public Field Above(float height, float width = .03f) =>
        new(
            Bounds.FromMinMax(Bounds.Min with { Y = MathF.Max(Bounds.Min.Y, height) }, Bounds.Max),
            p => -SoftMin(-distance(p), p.Y - height, width),
            paint
        );

    /// <summary>
    /// Whether the surface is surely farther away than this, judged by the box alone. Only half the way to the box counts,
    /// because a stretched field may show less than the true distance, and a seam needs it smooth.
    /// </summary>
    private bool IsFarther(Vector3 p, float than)
    {
        var beyond = Vector3.Max(Vector3.Abs(p - Bounds.Center) - Bounds.Extents, Vector3.Zero);
        than = 2 * MathF.Max(than, 0);
        return beyond.LengthSquared() > than * than;
    }

    private Bounds Grow(float by) => Grow(Bounds, by);

    private static Bounds Grow(Bounds bounds, float by) =>
        bounds with
        {
            Extents = bounds.Extents + new Vector3(by),
        };
}
