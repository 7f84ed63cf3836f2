using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Drawing;

/// <summary>
/// Draws what lies along its object's −z. Screen points are those of the logical <see cref="Screen"/>; their third part
/// is the distance in front of the camera.
/// </summary>
public sealed class Camera : Component
{
    /// <summary>Cameras draw in rising order, each over those before.</summary>
    [Persistent]
    public int Order { get; set; }

    /// <summary>One bit for each layer it sees.</summary>
    [Persistent]
    public int CullingMask { get; set; } = -1;

    [Persistent]
    public float Near { get; set; } = 0.05f;

    [Persistent]
    public float Far { get; set; } = 10;

    /// <summary>Upright opening angle in degrees.</summary>
    [Persistent]
    public float FieldOfView { get; set; } = 35;

    /// <summary>Above 0: parallel view, with this many metres from top to bottom.</summary>
    [Persistent]
    public float ParallelHeight { get; set; }

    /// <summary>The part of the screen it fills, from 0 to 1.</summary>
    [Persistent]
    public Area Viewport { get; set; } = Area.Unit;

    /// <summary>The viewport is a part of the whole window, bars included.</summary>
    [Persistent]
    public bool FillsWindow { get; set; }

    /// <summary>Fills the viewport before drawing; clear keeps what cameras before it drew.</summary>
    [Persistent]
    public Color Background { get; set; } = Color.Clear;

    [Persistent]
    public bool ShowsShadows { get; set; } = true;

    /// <summary>
    /// Takes a picture into this texture at the end of each tick, instead of drawing into the window. Switch the camera
    /// off once you have it.
    /// </summary>
    [Persistent]
    public Texture? Target { get; set; }

    /// <summary>Width by height of what it draws.</summary>
    public float Aspect =>
        Target is { } target
            ? (float)target.Width / target.Height
            : Surface.Width / Surface.Height * Viewport.Width / Viewport.Height;

    public Matrix4x4 View => ViewFrom(Transform.Position, Transform.Rotation);

    public Matrix4x4 Projection =>
        ParallelHeight > 0
            ? Matrix4x4.CreateOrthographic(ParallelHeight * Aspect, ParallelHeight, Near, Far)
            : Matrix4x4.CreatePerspectiveFieldOfView(
                FieldOfView * MathF.PI / 180,
                Aspect,
                Near,
                Far
            );

    /// <summary>What it sees, as of the end of the last tick.</summary>
    public Frustum Frustum { get; private set; }

    private Pose poseBefore;
    private Pose poseNow;

    /// <summary>Where it stands between the last two ticks, from 0 to 1.</summary>
    public Pose PoseAt(float blend) =>
        new(
            Vector3.Lerp(poseBefore.Position, poseNow.Position, blend),
            Quaternion.Slerp(poseBefore.Rotation, poseNow.Rotation, blend),
            Vector3.One
        );

    /// <summary>What the viewport is a part of.</summary>
    private Area Surface =>
        Target is { } t ? new(0, 0, t.Width, t.Height)
        : FillsWindow ? World.Screen.Window
        : World.Screen.Picture;

    public bool Sees(int layer) => (CullingMask & 1 << layer) != 0;

    /// <summary>The third part is the distance in front of the camera, negative behind it.</summary>
    public Vector3 WorldToScreen(Vector3 point)
    {
        var seen = Vector3.Transform(point, View);
        var depth = -seen.Z;
        var half = HalfSizeAt(depth);
        var x = half.X == 0 ? 0 : seen.X / half.X;
        var y = half.Y == 0 ? 0 : seen.Y / half.Y;
        var surface = Surface;
        return new(
            surface.X + (Viewport.X + Viewport.Width * (x + 1) / 2) * surface.Width,
            surface.Y + (Viewport.Y + Viewport.Height * (y + 1) / 2) * surface.Height,
            depth
        );
    }

    /// <summary>The point that lies as far in front of the camera as the third part says.</summary>
    public Vector3 ScreenToWorld(Vector3 point)
    {
        var surface = Surface;
        var half = HalfSizeAt(point.Z);
        var x =
            (((point.X - surface.X) / surface.Width - Viewport.X) / Viewport.Width * 2 - 1)
            * half.X;
        var y =
            (((point.Y - surface.Y) / surface.Height - Viewport.Y) / Viewport.Height * 2 - 1)
            * half.Y;
        return Transform.Position
            + Vector3.Transform(new Vector3(x, y, -point.Z), Transform.Rotation);
    }

    /// <summary>From the near plane into the world, through a point of the screen.</summary>
    public Ray ScreenRay(Vector2 point)
    {
        var start = ScreenToWorld(new(point, Near));
        return new(start, Vector3.Normalize(ScreenToWorld(new(point, Near + 1)) - start));
    }

    protected override void OnEnable()
    {
        poseBefore = poseNow = Transform.WorldPose;
        World.Picture.Add(this);
    }

    protected override void OnDisable() => World.Picture.Remove(this);

    internal void Settle(float jump)
    {
        var pose = Transform.WorldPose;
        poseBefore = Vector3.Distance(pose.Position, poseNow.Position) > jump ? pose : poseNow;
        poseNow = pose;
        Frustum = new(View * Projection);
    }

    public static Matrix4x4 ViewFrom(Vector3 position, Quaternion rotation) =>
        Matrix4x4.CreateTranslation(-position)
        * Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(rotation));

    private Vector2 HalfSizeAt(float depth)
    {
        var half =
            ParallelHeight > 0
                ? ParallelHeight / 2
                : depth * MathF.Tan(FieldOfView * MathF.PI / 360);
        return new(half * Aspect, half);
    }
}
