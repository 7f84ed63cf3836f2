using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Containers;

namespace Saucepan.Game.Recipes.Sandwich;

/// <summary>Lays dropped pieces flat, one above the other, on top of what the plate holds. Slices on edge would roll off the bread.</summary>
public class StackingAction : InputAnchorAction
{
    private const float Gap = 0.003f;

    protected const float GoldenAngle = 2.4f;

    /// <summary>Shares of the room on the plate: how far out a tiny piece lies, and how far the widest.</summary>
    private const float EdgeShare = 0.82f,
        LeastShare = 0.15f;

    private const int DirectionsTried = 64;

    /// <summary>How far above the stack pieces are let go.</summary>
    protected virtual float Clearance => 0;

    public override void Execute(
        InputAnchorComponent inputAnchorComponent,
        Transform target,
        float duration
    )
    {
        var plate = inputAnchorComponent.SceneObject.GetInParents<AbsorberComponent>(
            includeInactive: true
        )!;
        var (height, count) = (plate.StackTop(except: target.SceneObject) + Clearance, plate.Count);
        foreach (var piece in target.SceneObject.Children.ToArray())
        {
            if (piece.Get<MeshRenderer>()?.SharedMesh is not { } mesh)
                continue;
            var corners = Array.ConvertAll(
                HullCollider.Outermost(mesh.Vertices),
                corner => corner * piece.Transform.LossyScale
            );
            var turn = TurnThatLaysFlat(mesh, corners);
            // A cut piece keeps the pivot of the whole food, which may lie far from it.
            var box = Bounds.Around(
                Array.ConvertAll(corners, corner => Vector3.Transform(corner, turn))
            );
            var place = plate.Transform.Position + Aside(plate, target, count++, box.Extents);
            place.Y = height + Gap + box.Extents.Y;
            height += Gap + box.Size.Y;
            piece.Transform.MoveTo(place - box.Center, duration);
            piece.Transform.TurnTo(turn, duration);
        }
    }

    /// <summary>From the plate's middle to a piece's: round the bread's edge, where the filling shows.</summary>
    /// <param name="index">How many things lie on the plate before it.</param>
    protected virtual Vector3 Aside(
        AbsorberComponent plate,
        Transform target,
        int index,
        Vector3 extents
    )
    {
        var volume = plate.Get<ContainerComponent>()!;
        var room = new Vector3((volume.ShapeX ?? volume.Shape).At(0), 0, volume.Shape.At(0));
        var (sin, cos) = MathF.SinCos(index * GoldenAngle);
        return Vector3.Max(room * EdgeShare - extents / 2, room * LeastShare)
            * new Vector3(sin, 0, cos);
    }

    private static Quaternion TurnThatLaysFlat(Mesh mesh, Vector3[] corners)
    {
        var step = Math.Max(mesh.Normals.Length / DirectionsTried, 1);
        var thinnest = mesh
            .Normals.Where((_, i) => i % step == 0)
            .Prepend(Vector3.UnitY)
            .MinBy(Thickness);
        var up = thinnest.Y < 0 ? -thinnest : thinnest;
        // Half a turn round the direction between the two takes one to the other.
        return Quaternion.CreateFromAxisAngle(Vector3.Normalize(up + Vector3.UnitY), MathF.PI);

        float Thickness(Vector3 direction) =>
            corners.Max(corner => Vector3.Dot(corner, direction))
            - corners.Min(corner => Vector3.Dot(corner, direction));
    }
}

internal static class StackExtensions
{
    /// <summary>The height in the world of the highest thing that lies in it.</summary>
    public static float StackTop(this AbsorberComponent plate, SceneObject? except = null)
    {
        var top = plate
            .SceneObject.GetInChildren<InputAnchorComponent>(includeInactive: true)!
            .Transform.Position.Y;
        foreach (var item in plate.Items)
            if (
                item.IsAlive()
                && item.Parent != except
                && item.Get<MeshRenderer>()?.SharedMesh is { } mesh
            )
            {
                var toWorld = item.Transform.LocalToWorld;
                foreach (var vertex in mesh.Vertices)
                    top = MathF.Max(top, Vector3.Transform(vertex, toWorld).Y);
            }
        return top;
    }
}
