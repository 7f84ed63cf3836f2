using Saucepan.Engine.Drawing;

namespace Saucepan.Desktop.Drawing;

/// <summary>A camera at one moment between two ticks.</summary>
internal readonly struct CameraSight
{
    private readonly float tangent;
    private readonly float aspect;

    public CameraSight(Camera camera, float blend)
    {
        var pose = camera.PoseAt(blend);
        Position = pose.Position;
        Right = Vector3.Transform(Vector3.UnitX, pose.Rotation);
        Up = Vector3.Transform(Vector3.UnitY, pose.Rotation);
        Forward = Vector3.Transform(-Vector3.UnitZ, pose.Rotation);
        aspect = camera.Aspect;
        tangent = MathF.Tan(camera.FieldOfView * MathF.PI / 360);
        var view = Camera.ViewFrom(pose.Position, pose.Rotation);
        Frustum = new(view * camera.Projection);
        var projection = ShadowMap.ToOpenGl(camera.Projection);
        ToPicture = view * projection;
        Lens = new(projection.M43, projection.M33);
    }

    public Vector3 Position { get; }

    public Vector3 Right { get; }

    public Vector3 Up { get; }

    public Vector3 Forward { get; }

    public Frustum Frustum { get; }

    public Matrix4x4 ToPicture { get; }

    /// <summary>Turns a depth in the picture, from -1 to 1, into metres: X / (depth + Y).</summary>
    public Vector2 Lens { get; }

    public float DepthOf(Vector3 point) => Vector3.Dot(point - Position, Forward);

    /// <summary>From the eye through the lower left corner of the picture, as far as one metre ahead.</summary>
    public Vector3 CornerRay => Forward - (Right * aspect + Up) * tangent;

    /// <summary>How many metres a pixel takes, one metre ahead.</summary>
    public float PixelSize(float height) => 2 * tangent / height;

    /// <summary>How much of the picture's height a thing takes.</summary>
    public float SizeOf(Bounds bounds) =>
        bounds.Extents.Length()
        / MathF.Max(Vector3.Distance(bounds.Center, Position) * tangent, 1e-4f);

    /// <summary>The smallest ball round everything in view up to this depth.</summary>
    public (Vector3 Center, float Radius) BallUpTo(float depth)
    {
        var corner = depth * tangent * MathF.Sqrt(1 + aspect * aspect);
        // In a wide view the far corners alone decide.
        var middle = MathF.Min(depth, (depth * depth + corner * corner) / (2 * depth));
        var radius = MathF.Max(
            middle,
            MathF.Sqrt((depth - middle) * (depth - middle) + corner * corner)
        );
        return (Position + Forward * middle, radius);
    }
}
