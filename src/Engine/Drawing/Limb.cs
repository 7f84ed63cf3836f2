using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// An arm or leg: a curve from here to another joint, along which a <see cref="JointedRenderer"/> bends a tube. What its
/// length leaves over when both ends come close bows out to a side.
/// </summary>
public sealed class Limb : Component
{
    public const int CurvePoints = 4;

    /// <summary>The hand or ankle.</summary>
    [Persistent]
    public Transform? Tip { get; set; }

    /// <summary>
    /// Has a knee: half-way down as long as one stands, and over the foot once the foot is out in front, as when
    /// sitting. Such a limb stretches as it needs to.
    /// </summary>
    [Persistent]
    public bool IsLeg { get; set; }

    /// <summary>Stretched out, in metres.</summary>
    [Persistent]
    public float Length { get; set; }

    /// <summary>Where the slack goes, as seen from the object's parent.</summary>
    [Persistent]
    public Vector3 Bow { get; set; } = -Vector3.UnitY;

    [Persistent]
    public float StartRadius { get; set; } = 0.04f;

    [Persistent]
    public float EndRadius { get; set; } = 0.03f;

    /// <summary>Writes the curve's points in the world, each with the radius there.</summary>
    public void Bend(Span<Vector4> curve)
    {
        var scale = Transform.LossyScale.X;
        var start = Transform.Position;
        var end = Tip?.Position ?? start;
        Vector3 first;
        Vector3 second;
        if (IsLeg)
        {
            // The curve goes through the knee when both inner points lie a third beyond it.
            var knee = KneeOf(start, end);
            first = second = knee + (knee - (start + end) / 2) / 3;
        }
        else
        {
            var away = (end - start).Length();
            var slack = 0.55f * MathF.Sqrt(MathF.Max(0, Square(Length * scale) - Square(away)));
            var bow = Transform.Parent?.TransformDirection(Bow) ?? Bow;
            first = Vector3.Lerp(start, end, 0.3f) + bow * slack;
            second = Vector3.Lerp(start, end, 0.72f) + bow * slack;
        }
        ReadOnlySpan<Vector3> points = [start, first, second, end];
        for (var i = 0; i < CurvePoints; i++)
            curve[i] = new(points[i], float.Lerp(StartRadius, EndRadius, i / 3f) * scale);
    }

    private static Vector3 KneeOf(Vector3 hip, Vector3 foot)
    {
        var way = foot - hip;
        var ahead = way with { Y = 0 };
        var seated = Math.Clamp(ahead.Length() / MathF.Max(MathF.Abs(way.Y), 1e-4f), 0, 1);
        return hip
            + ahead * (0.5f + 0.5f * seated)
            + new Vector3(0, way.Y * 0.5f * (1 - seated), 0);
    }

    private static float Square(float x) => x * x;
}
