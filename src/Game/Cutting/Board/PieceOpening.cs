using Saucepan.Engine.Physics;

namespace Saucepan.Game.Cutting.Board;

/// <summary>
/// One new piece falling open. The cutting plane holds the eye, so a face left to itself is seen edge-on: a squat piece is
/// rolled onto its back, and a long or flat one swung round towards the child. It is steered by its velocities, and so
/// still bumps into its neighbours.
/// </summary>
internal sealed class PieceOpening
{
    private const int Ticks = 15;

    /// <summary>How much of the remaining way is covered in a second.</summary>
    private const float Gain = 8;

    private const float MaxTurnSpeed = 9;
    private const float MaxSwingRadians = 0.9f;

    /// <summary>Metres that it keeps from the cut.</summary>
    private const float Gap = 0.006f;

    private readonly Body body;
    private readonly Vector3 localNormal;
    private readonly Vector3 localMiddle;
    private readonly Vector3 facing;
    private readonly Vector3 place;
    private readonly bool rolls;
    private int ticksLeft = Ticks;

    /// <param name="face">In the piece's own space, facing outwards.</param>
    public PieceOpening(Body body, HullCollider hull, Plane face, Vector3 eye)
    {
        (this.body, localNormal) = (body, face.Normal);
        var points = Array.ConvertAll(hull.Points, body.Transform.TransformPoint);
        var (normal, middle) = (Normal, points.Aggregate(Vector3.Add) / points.Length);
        var inwards = Level(normal);
        var upTheFace = Vector3.Cross(Vector3.Cross(inwards, Vector3.UnitY), normal);
        rolls = Extent(normal) < 1.1f * Extent(upTheFace);
        var swing = TurnBetween(inwards, Level(eye - middle)).Y;
        facing = rolls
            ? Vector3.UnitY
            : Vector3.Transform(
                inwards,
                Quaternion.CreateFromAxisAngle(
                    Vector3.UnitY,
                    Math.Clamp(swing, -MaxSwingRadians, MaxSwingRadians)
                )
            );

        // Far enough from the cut that, once turned, it leaves the other half its room.
        var turn = TurnBetween(rolls ? normal : inwards, facing);
        var turned = Quaternion.CreateFromAxisAngle(
            Vector3.Normalize(turn + new Vector3(0, 1e-6f, 0)),
            turn.Length()
        );
        var reach = points.Max(point =>
            Vector3.Dot(Vector3.Transform(point - middle, turned), inwards)
        );
        var onFace = points.Max(point => Vector3.Dot(point - middle, normal)) * normal;
        place = middle - inwards * (Gap + MathF.Max(0, reach - Vector3.Dot(onFace, inwards)));
        localMiddle = body.Transform.InverseTransformPoint(middle);

        float Extent(Vector3 way) =>
            points.Max(point => Vector3.Dot(point, way))
            - points.Min(point => Vector3.Dot(point, way));
    }

    private Vector3 Normal => body.Transform.TransformDirection(localNormal);

    /// <summary>False once it lies open, or was cut again or taken away.</summary>
    public bool Steer()
    {
        if (ticksLeft-- == 0 || !body.IsActiveAndEnabled || body.IsKinematic)
            return false;
        var turn = TurnBetween(rolls ? Normal : Level(Normal), facing) * Gain;
        body.AngularVelocity = turn * MathF.Min(1, MaxTurnSpeed / (turn.Length() + 1e-6f));
        body.Velocity = ((place - body.Transform.TransformPoint(localMiddle)) * Gain) with
        {
            Y = MathF.Min(body.Velocity.Y, 0.2f),
        };
        return true;
    }

    private static Vector3 Level(Vector3 way) => Vector3.Normalize(new(way.X, 0, way.Z + 1e-6f));

    /// <summary>The axis, as long as the angle in radians.</summary>
    private static Vector3 TurnBetween(Vector3 from, Vector3 to)
    {
        var axis = Vector3.Cross(from, to);
        return axis / (axis.Length() + 1e-6f) * MathF.Atan2(axis.Length(), Vector3.Dot(from, to));
    }
}
