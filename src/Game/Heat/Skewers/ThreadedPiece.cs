using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Shapes;

namespace Saucepan.Game.Heat.Skewers;

/// <summary>
/// A piece of food on a skewer, measured and touched by its box. It is kinematic: a body with frozen axes that is pressed
/// along one of them, like a melon against the grill's floor, has no solution in the physics and is lost.
/// </summary>
internal sealed class ThreadedPiece : IDisposable
{
    /// <summary>Metres from the skewer's middle, at most, at which a piece snaps on.</summary>
    private const float Reach = 0.2f;

    /// <summary>The box of a round piece lies this far inside its bounds, so that neighbours touch.</summary>
    private const float BoxShare = 0.94f;

    private readonly Transform skewer;
    private readonly HullCollider? hull;
    private readonly IDisposable sliding;

    public ThreadedPiece(Body body, Transform skewer, Action<ThreadedPiece, PointerEvent> slide)
    {
        (Body, this.skewer) = (body, skewer);
        body.IsKinematic = true;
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
        sliding = piece.Pointer().Drag.Subscribe(drag => slide(this, drag));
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
        Body.IsKinematic = Body.Get<SliceComponent>() is { IsTweening: true };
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
}
