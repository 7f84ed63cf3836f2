/*
 * Casts a ray from the finger, picks the first food hit that can be cut, and works out a plane one
 * thickness inside its nearer end. Cut writes the knife, the place and the direction to the food,
 * announces the cut in world space, and then passes the plane in the food's own space to
 * SlicingKit. Two gates hold back further touches: canCut until the next tick, and the kit for as
 * long as it is busy.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Cutting.Slices;

/// <summary>
/// Slicer and grater: every tap, and every other step of a stroke, takes one thickness off the nearer end of the food under
/// the finger. <see cref="SliceShapingSystem"/> turns it into a slice or shreds.
/// </summary>
public sealed class FixedSliceSystem : KnifeSystem
{
    private const float Distance = 20;

    private readonly List<RayHit> raycastHits = new(100);
    /// <summary>
    /// False from a cut until the next tick, so a click and a drag in the same tick take off one
    /// slice.
    /// </summary>
    private bool canCut;

    [Inject]
    public SlicingKit SlicingKit { get; set; } = null!;

    [Inject]
    public CutFoodSystem CutFoodSystem { get; set; } = null!;

    protected override void Begin()
    {
        canCut = true;
        ForEachSurface(surface =>
        {
            OnPointer(surface, static pointer => pointer.Click, Touch);
            OnPointer(surface, static pointer => pointer.Drag, Touch);
        });
    }

    private void Touch(PointerEvent finger)
    {
        // While the kit owes an answer, the piece under the finger may be the one that it is about to replace.
        if (Knife is not (KnifeType.Slicer or KnifeType.Grater) || !canCut || SlicingKit.IsBusy)
            return;
        var ray = Camera.ScreenRay(finger.Position);
        World.Physics.RaycastAll(
            ray.Origin,
            ray.Direction,
            Distance,
            LayerMaskUtilities.FoodMask,
            raycastHits
        );
        // A hit that can't be cut is passed over for the next one; at most one food is cut for
        // each touch.
        foreach (var hit in raycastHits)
            if (hit.Body?.Get<FixedSliceableComponent>() is { } food && CanBeCut(food))
            {
                Cut(food, food.Transform.InverseTransformPoint(hit.Point));
                return;
            }
    }

    /// <summary>
    /// Leaves out slices, food with no cuts left or no mesh for this knife, and what CutFoodSystem
    /// has already lined up.
    /// </summary>
    private bool CanBeCut(FixedSliceableComponent food) =>
        food is { IsSlice: false, RemainingCut: >= 1 }
        && food.MeshFor(Knife) != null
        && food.Get<Sliceable>() is { IsWithinReach: true }
        && !CutFoodSystem.ReadyToCutFoodList.Contains(food.SceneObject);

    private void Cut(FixedSliceableComponent food, Vector3 touched)
    {
        var mesh = food.SceneObject.ShapeOrNull()!;
        // The mesh's middle divides the two ends: a touch deeper than it cuts from the far end.
        var fromFarEnd = food.DepthOf(touched) > food.DepthOf(mesh.Bounds.Center);
        var towardsSlice = fromFarEnd ? -food.CutLocalDirection : food.CutLocalDirection;
        // towardsSlice points out of the food through the chosen end. With a thickness of 0.4 the
        // plane lies 0.4 inside that end, and CutPoint 0.2 back outwards, in the middle of the
        // slice.
        var onPlane = EndOf(food, mesh, fromFarEnd) - towardsSlice * food.Thickness;
        // Counted before the kit has answered; onFault below gives the cut back if it fails.
        food.RemainingCut--;
        food.CutKnife = Knife;
        food.CutPoint = food.PointAt(food.DepthOf(onPlane)) + towardsSlice * food.Thickness / 2;
        food.CurrentCutDirection = food.Transform.TransformDirection(towardsSlice);
        canCut = false;
        NextTick(() => canCut = true);

        var (middle, normal) = (
            food.Transform.TransformPoint(food.CutPoint),
            food.CurrentCutDirection
        );
        var sideways = Vector3.Cross(normal, Vector3.UnitY);
        EventSystem.Publish(
            new SlicedDataEvent(
                food.Get<EntityBehaviour>()!.Entity,
                new()
                {
                    Plane = new(normal, -Vector3.Dot(normal, middle)),
                    Vertices = [middle, middle - sideways, middle + sideways],
                }
            )
        );
        // The plane's positive side is the slice. Its offset makes the plane's equation 0 at
        // onPlane.
        SlicingKit.SliceByPlane(
            food.Get<Sliceable>()!,
            new(towardsSlice, -Vector3.Dot(towardsSlice, onPlane)),
            destroy: false,
            onFault: () => food.RemainingCut++
        );
    }

    /// <summary>The outermost vertex at one end. What lies beyond the curve's keys, like stem and leaves, doesn't count.</summary>
    private static Vector3 EndOf(FixedSliceableComponent food, Mesh mesh, bool isFarEnd)
    {
        // Key times are shares of the length. With a length of 10 and keys from 0.1 to 0.9, the
        // far end is the deepest vertex up to 9, the near end the shallowest from 1 on.
        // Multiplying by outwards lets one comparison serve both.
        var keys = food.SliceScaleCurve.X.Keys;
        var (outwards, key) = isFarEnd ? (1, keys[^1]) : (-1, keys[0]);
        var limit = outwards * food.Length * key.Time;
        // If no vertex lies within the limit, the mesh's last or first one stands for the end.
        var (end, farthest) = (mesh.Vertices[isFarEnd ? ^1 : 0], float.NegativeInfinity);
        foreach (var vertex in mesh.Vertices)
            if (outwards * food.DepthOf(vertex) is var reach && reach <= limit && reach > farthest)
                (end, farthest) = (vertex, reach);
        return end;
    }
}
