using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Shapes;
using Saucepan.Game.Interaction.Food;

namespace Saucepan.Game.Heat.Skewers;

/// <summary>A piece of food on a skewer: weightless, colliding by its box alone, and free to move only along the stick.</summary>
internal sealed class ThreadedPiece : IDisposable
{
    /// <summary>Metres from the skewer's middle, at most, at which a piece snaps on.</summary>
    private const float Reach = 0.2f;
    private const float SlidingDrag = 20;
    private const float TopSpeed = 5;

    /// <summary>The box of a round piece lies this far inside its bounds, so that neighbours touch.</summary>
    private const float BoxShare = 0.94f;

    private readonly Transform skewer;
    private readonly HullCollider? hull;
    private readonly float dragBefore;
    private readonly IDisposable sliding;

    public ThreadedPiece(Body body, Transform skewer, Camera camera)
    {
        (Body, this.skewer, dragBefore) = (body, skewer, body.Drag);
        var piece = body.SceneObject;
        if (piece.GetInChildren<BoxCollider>() == null)
            piece.Add<BoxCollider>();
        Box = piece.CreateBoxCollider(piece.Get<MeshRenderer>()!.SharedMesh, 0.2f, BoxShare)!;
        Box.Enabled = true;
        hull = piece.Get<HullCollider>();
        hull?.Enabled = false;

        var size = Box.Size * Box.Transform.LossyScale;
        var offset = OrientationOf(size);
        Width = MathF.Abs(Vector3.Transform(size, Turn.Euler(offset)).X);
        body.Transform.Rotation =
            Turn.Euler(skewer.LocalEulerAngles + offset) * Quaternion.Inverse(Box.Rotation);
        Place = Math.Clamp(Place, -Reach, Reach);

        body.Drag = SlidingDrag;
        body.Get<GravityScaleComponent>()?.Scale.Value = 0;
        body.FrozenAxes =
            FrozenAxes.Turn
            | FrozenAxes.MoveY
            | (MathF.Abs(skewer.Right.X) > 0.999f ? FrozenAxes.MoveZ : FrozenAxes.MoveX);
        sliding = piece.Pointer().Drag.Subscribe(drag => Slide(drag, camera));
    }

    public Body Body { get; }

    public BoxCollider Box { get; }

    /// <summary>Along the stick.</summary>
    public float Width { get; }

    /// <summary>Of its middle along the stick, from the skewer's middle. Setting it puts the piece on the line.</summary>
    public float Place
    {
        get => Vector3.Dot(Middle - skewer.Position, skewer.Right);
        set =>
            Body.Place(Body.Transform.Position + skewer.Position + skewer.Right * value - Middle);
    }

    /// <summary>It was put away, or flies to its tray.</summary>
    public bool HasLeft =>
        !Body.IsAlive()
        || !Body.IsActiveAndEnabled
        || Body.Get<SliceComponent>() is { IsTweening: true };

    private Vector3 Middle => Box.Transform.TransformPoint(Box.Center);

    /// <summary>Makes it ordinary food again.</summary>
    public void Dispose()
    {
        sliding.Dispose();
        if (!Body.IsAlive())
            return;
        (Body.Drag, Body.FrozenAxes) = (dragBefore, FrozenAxes.None);
        Body.IsKinematic = Body.Get<SliceComponent>() is { IsTweening: true };
        Body.Get<GravityScaleComponent>()?.Scale.Value = 1;
        hull?.Enabled = true;
        Box.Enabled = hull == null;
    }

    /// <summary>Degrees that lay the thinnest side of a box along the stick.</summary>
    private static Vector3 OrientationOf(Vector3 size)
    {
        var smallest = MathF.Min(size.X, MathF.Min(size.Y, size.Z));
        return size.Y == smallest ? new(0, 0, 90)
            : size.X == smallest ? new(90, 0, 0)
            : size.X >= size.Y ? new(0, 90, 0)
            : Vector3.Zero;
    }

    private void Slide(PointerEvent drag, Camera camera)
    {
        var distance = Vector3.Distance(camera.Transform.Position, Body.Transform.Position);
        var way =
            camera.ScreenToWorld(new(drag.Position, distance))
            - camera.ScreenToWorld(new(drag.Position - drag.Delta, distance));
        var speed = Vector3.Dot(way, skewer.Right) / Clock.Delta;
        Body.Velocity = skewer.Right * Math.Clamp(speed, -TopSpeed, TopSpeed);
    }
}
