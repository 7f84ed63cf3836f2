using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Particles;

/// <summary>The shapes that particles can start from.</summary>
public enum EmissionKind
{
    /// <summary>From one point, along the object's +z.</summary>
    Point,

    /// <summary>From a disc along +z, spreading by <see cref="EmissionShape.Angle"/>.</summary>
    Cone,

    /// <summary>From anywhere in a ball, outwards.</summary>
    Ball,

    /// <summary>From the rim of a disc, outwards.</summary>
    Ring,

    /// <summary>From anywhere in a box, along +z.</summary>
    Box,

    /// <summary>From the four edges round a box's x and y, along +z.</summary>
    BoxEdge,
}

/// <summary>Where particles start and which way they fly, in the emitter's own space.</summary>
[Persistent]
public sealed class EmissionShape
{
    [Persistent]
    public EmissionKind Kind { get; set; }

    /// <summary>In metres.</summary>
    [Persistent]
    public float Radius { get; set; } = 0.02f;

    /// <summary>In degrees from +z.</summary>
    [Persistent]
    public float Angle { get; set; } = 15;

    /// <summary>Edge lengths of the box.</summary>
    [Persistent]
    public Vector3 Size { get; set; } = new(0.1f);

    internal (Vector3 Place, Vector3 Direction) Pick(Random chance)
    {
        var (sin, cos) = MathF.SinCos(chance.NextSingle() * MathF.Tau);
        switch (Kind)
        {
            case EmissionKind.Cone:
            {
                var out1 = MathF.Sqrt(chance.NextSingle());
                var (up, away) = MathF.SinCos((90 - Angle * out1) * MathF.PI / 180);
                return (
                    new(cos * out1 * Radius, sin * out1 * Radius, 0),
                    new(cos * away, sin * away, up)
                );
            }
            case EmissionKind.Ball:
            {
                var z = chance.NextSingle() * 2 - 1;
                var flat = MathF.Sqrt(1 - z * z);
                var direction = new Vector3(cos * flat, sin * flat, z);
                return (direction * Radius * MathF.Cbrt(chance.NextSingle()), direction);
            }
            case EmissionKind.Ring:
                return (new(cos * Radius, sin * Radius, 0), new(cos, sin, 0));
            case EmissionKind.Box:
                var within = new Vector3(
                    chance.NextSingle(),
                    chance.NextSingle(),
                    chance.NextSingle()
                );
                return ((within - new Vector3(0.5f)) * Size, Vector3.UnitZ);
            case EmissionKind.BoxEdge:
                var along = chance.NextSingle() * (Size.X + Size.Y);
                var side = sin < 0 ? -0.5f : 0.5f;
                return (
                    along < Size.X
                        ? new(along - Size.X / 2, side * Size.Y, 0)
                        : new(side * Size.X, along - Size.X - Size.Y / 2, 0),
                    Vector3.UnitZ
                );
            default:
                return (Vector3.Zero, Vector3.UnitZ);
        }
    }
}
