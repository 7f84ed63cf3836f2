using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Interaction.Containers;

/// <summary>The inside of a vessel: a height range, and at each height a radius or two half-widths.</summary>
public sealed class ContainerComponent : ComponentBehaviour
{
    [Persistent]
    public Transform? Origin;

    /// <summary>The vessel's bottom. Heights are counted from it.</summary>
    public Plane Plane;

    /// <summary>The radius at each height; with <see cref="ShapeX"/>, half the depth.</summary>
    [Persistent]
    public Curve Shape = new(new CurveKey(0, 1), new CurveKey(1, 1));

    /// <summary>Half the width at each height, for vessels that aren't round.</summary>
    [Persistent]
    public Curve? ShapeX;

    [Persistent]
    public float Min;

    [Persistent]
    public float Max;

    [Persistent]
    public Transform? Container;

    /// <summary>Whether a piece lies in the vessel, judged by the middle of its collider.</summary>
    public bool IsInContainer(Collider collider)
    {
        if (collider.Body?.SceneObject.Layer == LayerUtilities.IgnorePhysicsLayer)
            return false;
        var middle = collider.Bounds.Center;
        var height = Plane.DotCoordinate(Plane, middle);
        if (height < Min || height > Max)
            return false;
        if (ShapeX is { Keys.Count: > 0 })
        {
            var at = Origin!.InverseTransformPoint(middle);
            return MathF.Abs(at.X) <= ShapeX.At(height) && MathF.Abs(at.Z) <= Shape.At(height);
        }
        var aside = middle - Origin!.Position;
        return new Vector2(aside.X, aside.Z).Length() <= Shape.At(height);
    }

    /// <summary>The nearest place to this one over the inner part of the bottom that has this share of its size.</summary>
    public Vector3 KeepInside(Vector3 point, float share)
    {
        var at = Origin!.InverseTransformPoint(point);
        var depth = Shape.At(Min) * share;
        if (ShapeX is { Keys.Count: > 0 })
        {
            var width = ShapeX.At(Min) * share;
            at = new(Math.Clamp(at.X, -width, width), at.Y, Math.Clamp(at.Z, -depth, depth));
        }
        else if (float.Hypot(at.X, at.Z) is var aside && aside > depth)
            at = new(at.X * depth / aside, at.Y, at.Z * depth / aside);
        return Origin.TransformPoint(at);
    }
}
