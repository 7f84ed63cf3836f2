/*
 * Answers questions about rays, moving boxes, distances and touching, in world units, by asking
 * the simulation's tree or comparing parts pair by pair. Each question starts with Sync, directly
 * or through Aim, before it reads poses or the tree. Casts leave their mask, start and path in
 * fields that the filters and Hit read, so one cast must finish before the next begins. Casts for
 * many hits gather them in a shared list, which Deliver sorts, copies out and empties.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.LinearMath;
using Saucepan.Engine.Drawing;

namespace Saucepan.Engine.Physics;

// What the pointer, tools and rules ask. A mask has one bit for each layer; areas are hit like solid things. A collider
// that the question starts inside of is not hit by rays.
public sealed partial class PhysicsWorld
{
    /// <summary>For what the tree finds: its own order changes whenever it is rebalanced.</summary>
    internal static readonly Comparison<IDynamicTreeProxy> ByAge = static (a, b) =>
        ((RigidBodyShape)a).ShapeId.CompareTo(((RigidBodyShape)b).ShapeId);

    /// <summary>
    /// Scratch lists, reused between calls and left empty after each.
    /// </summary>
    private readonly List<IDynamicTreeProxy> near = [];
    private readonly List<RayHit> hits = [];
    private readonly DynamicTree.RayCastFilterPre isRayTarget;
    private readonly DynamicTree.RayCastFilterPre isSolidTarget;
    private readonly DynamicTree.RayCastFilterPost isRayHit;
    private readonly DynamicTree.RayCastFilterPost collectRayHit;
    private readonly DynamicTree.SweepCastFilterPre isBoxTarget;
    private readonly DynamicTree.SweepCastFilterPost collectBoxHit;
    private readonly DynamicTree.SweepCastFilterPre isInTheWay;
    /// <summary>
    /// Set only while FreeWay sweeps.
    /// </summary>
    private BodyFrame? mover;
    private int mask;
    private Vector3 origin;
    /// <summary>
    /// Direction and length in one, so a share of 1 is the full distance asked for.
    /// </summary>
    private Vector3 path;

    /// <summary>The nearest collider along a ray.</summary>
    public bool Raycast(Ray ray, float maxDistance, int layers, out RayHit hit) =>
        Raycast(ray.Origin, ray.Direction, maxDistance, layers, out hit);

    /// <summary>
    /// The direction may have any length but zero; Aim normalizes it, and maxDistance alone sets
    /// the reach.
    /// </summary>
    public bool Raycast(
        Vector3 from,
        Vector3 direction,
        float maxDistance,
        int layers,
        out RayHit hit
    )
    {
        Aim(from, direction, maxDistance, layers);
        return CastRay(isRayTarget, out hit);
    }

    /// <summary>The first solid collider between two points; areas don't count.</summary>
    public bool Meet(Vector3 from, Vector3 to, int layers, out RayHit hit)
    {
        Aim(from, to - from, Vector3.Distance(from, to), layers);
        return CastRay(isSolidTarget, out hit);
    }

    public bool Raycast(Vector3 from, Vector3 direction, float maxDistance, int layers) =>
        Raycast(from, direction, maxDistance, layers, out _);

    /// <summary>Fills the list with all colliders along a ray, nearest first.</summary>
    public int RaycastAll(
        Vector3 from,
        Vector3 direction,
        float maxDistance,
        int layers,
        List<RayHit> into
    )
    {
        Aim(from, direction, maxDistance, layers);
        // The path already holds the full length, hence the limit of 1. The nearest hit given back
        // is ignored, since Deliver works from the gathered list.
        Simulation.DynamicTree.RayCast(
            from * Scale,
            path * Scale,
            1,
            isRayTarget,
            collectRayHit,
            out _,
            out _,
            out _
        );
        return Deliver(into);
    }

    /// <summary>Fills the list with all colliders that a moving box meets, nearest first.</summary>
    public int BoxCastAll(
        Vector3 center,
        Vector3 extents,
        Vector3 direction,
        float maxDistance,
        int layers,
        List<RayHit> into
    )
    {
        Aim(center, direction, maxDistance, layers);
        // The box stays aligned with the world's axes. A flat one is given a little thickness, so
        // that no side is zero.
        Simulation.DynamicTree.SweepCastBox(
            Vector3.Max(extents, new Vector3(1e-4f)) * Scale,
            JQuaternion.Identity,
            center * Scale,
            path * Scale,
            1,
            isBoxTarget,
            collectBoxHit,
            out _,
            out _,
            out _,
            out _,
            out _
        );
        return Deliver(into);
    }

    /// <summary>How far a collider could move, as it lies now, before it bumps into something solid.</summary>
    public float FreeWay(Collider collider, Vector3 direction, float maxDistance, int layers)
    {
        // No start is needed: the parts are swept from where their body is, and only the path
        // counts.
        Aim(default, direction, maxDistance, layers);
        mover = collider.Frame;
        // Each part is swept only as far as the ones before it could go, so the smallest share
        // wins. With a maxDistance of 2, a first part stopped at 0.5 and a second at 0.2 leave
        // 0.4. Nothing in the way, or no parts, gives the whole distance.
        var share = 1f;
        foreach (var part in collider.Parts)
        {
            ref var pose = ref mover!.Rigid.Data;
            if (
                Simulation.DynamicTree.SweepCast(
                    part,
                    pose.Orientation,
                    pose.Position,
                    path * Scale,
                    share,
                    isInTheWay,
                    null,
                    out _,
                    out _,
                    out _,
                    out _,
                    out var met
                )
            )
                share = met;
        }
        mover = null;
        return maxDistance * share;
    }

    /// <summary>The point of a collider that is nearest to this one, or this one itself if it lies inside.</summary>
    public Vector3 NearestPoint(Collider collider, Vector3 point)
    {
        Sync();
        var (nearest, least) = (point, float.MaxValue);
        foreach (var part in collider.Parts)
        {
            ref var pose = ref part.RigidBody.Data;
            // No distance can be given when the point lies inside the part, and then the point is
            // its own answer.
            if (
                !NarrowPhase.Distance(
                    part,
                    SupportPrimitives.CreatePoint(),
                    pose.Orientation,
                    JQuaternion.Identity,
                    pose.Position,
                    point * Scale,
                    out var onPart,
                    out _,
                    out _,
                    out var distance
                )
            )
                return point;
            if (distance < least)
                (nearest, least) = ((Vector3)onPart / Scale, distance);
        }
        // Still the point asked about if the collider has no parts.
        return nearest;
    }

    /// <summary>Whether a collider touches another from above or leans on it, with no more than this between them.</summary>
    public bool RestsOn(Collider one, Collider other, float distance)
    {
        Sync();
        foreach (var part in one.Parts)
        foreach (var otherPart in other.Parts)
        {
            ref var pose = ref part.RigidBody.Data;
            ref var otherPose = ref otherPart.RigidBody.Data;
            // The cheap test of boxes comes first, widened by the same distance so that it drops
            // no pair the exact test would accept. A gap shows as negative depth, so depth may
            // fall to minus the distance. The last test turns away normals within sixty degrees of
            // straight up, whose Y is 0.5 or more; a sideways one, near 0, passes, which lets
            // leaning count.
            if (
                AreNear(part, otherPart, distance)
                && NarrowPhase.Collision(
                    part,
                    otherPart,
                    pose.Orientation,
                    otherPose.Orientation,
                    pose.Position,
                    otherPose.Position,
                    out _,
                    out _,
                    out var towards,
                    out var depth
                )
                && depth >= -distance * Scale
                && towards.Y < .5f
            )
                return true;
        }
        return false;
    }

    /// <summary>Whether they touch or are in each other.</summary>
    public bool Overlap(Collider one, Collider other)
    {
        Sync();
        foreach (var part in one.Parts)
        foreach (var otherPart in other.Parts)
        {
            ref var pose = ref part.RigidBody.Data;
            ref var otherPose = ref otherPart.RigidBody.Data;
            if (
                AreNear(part, otherPart, 0)
                && NarrowPhase.Overlap(
                    part,
                    otherPart,
                    pose.Orientation,
                    otherPose.Orientation,
                    pose.Position,
                    otherPose.Position
                )
            )
                return true;
        }
        return false;
    }

    /// <summary>Most pairs are so far apart that their boxes tell.</summary>
    private static bool AreNear(RigidBodyShape one, RigidBodyShape other, float distance)
    {
        // Widening one box is enough: with a distance of 0.02, boxes 0.015 apart meet once one has
        // grown by 0.02 on each side.
        var (box, room) = (one.WorldBoundingBox, new JVector(distance * Scale));
        return !JBoundingBox.Disjoint(new(box.Min - room, box.Max + room), other.WorldBoundingBox);
    }

    internal Bounds BoundsOf(Collider collider)
    {
        Sync();
        // Without a frame or parts there is no simulated pose to measure, so the box comes from
        // the authored shape and the transform.
        if (collider.Frame is not { } frame || collider.Parts.Length == 0)
            return collider.RestingBounds();
        // Started inside out, so that the first part's box replaces both corners.
        var min = new Vector3(float.MaxValue);
        var max = new Vector3(float.MinValue);
        ref var pose = ref frame.Rigid.Data;
        foreach (var part in collider.Parts)
        {
            part.CalculateBoundingBox(pose.Orientation, pose.Position, out var box);
            min = Vector3.Min(min, box.Min);
            max = Vector3.Max(max, box.Max);
        }
        return Bounds.FromMinMax(min / Scale, max / Scale);
    }

    /// <summary>The kitchen changed there: what sleeps must look again.</summary>
    internal void WakeAround(BodyFrame frame)
    {
        // Looks around each part by its own box, not one box around the whole, so a large mesh
        // wakes only what is near its triangles. Frames that are not dynamic are passed over.
        foreach (var part in frame.Rigid.Shapes)
        {
            Simulation.DynamicTree.Query(near, part.WorldBoundingBox);
            foreach (var proxy in near)
                if (((IColliderPart)proxy).Collider.Frame is { IsDynamic: true } body)
                    body.Wake();
            // Or it would keep a scene that has gone.
            near.Clear();
        }
    }

    /// <summary>
    /// Must come before every cast. Sync goes first, so that the tree matches what has moved since.
    /// </summary>
    private void Aim(Vector3 from, Vector3 direction, float maxDistance, int layers)
    {
        Sync();
        mask = layers;
        origin = from;
        // Normalizing a zero vector would give NaN, so no direction means a path of no length.
        path = direction == Vector3.Zero ? default : Vector3.Normalize(direction) * maxDistance;
    }

    private bool CastRay(DynamicTree.RayCastFilterPre isWanted, out RayHit hit)
    {
        var found = Simulation.DynamicTree.RayCast(
            origin * Scale,
            path * Scale,
            1,
            isWanted,
            isRayHit,
            out var proxy,
            out var normal,
            out var share
        );
        hit = found ? Hit(proxy!, normal, share) : default;
        return found;
    }

    /// <summary>
    /// A mask of 5, for example, accepts layers 0 and 2.
    /// </summary>
    private bool IsTarget(IDynamicTreeProxy proxy) =>
        (mask >> ((IColliderPart)proxy).Collider.SceneObject.Layer & 1) != 0;

    /// <summary>
    /// The share has no unit, so it applies to the unscaled path directly: a path of 4 with a share
    /// of 0.25 is hit at a distance of 1.
    /// </summary>
    private RayHit Hit(IDynamicTreeProxy proxy, JVector normal, float share) =>
        new(
            ((IColliderPart)proxy).Collider,
            origin + path * share,
            Vector3.Normalize(normal),
            path.Length() * share
        );

    /// <summary>
    /// Whatever the list held before is dropped. Equal distances are settled by collider Id,
    /// because the order in which the tree finds things can change and the sort does not keep it
    /// anyway.
    /// </summary>
    private int Deliver(List<RayHit> into)
    {
        into.Clear();
        hits.Sort(
            static (a, b) => (a.Distance, a.Collider.Id).CompareTo((b.Distance, b.Collider.Id))
        );
        into.AddRange(hits);
        // The next cast must start from an empty list, and old hits would hold on to their
        // colliders.
        hits.Clear();
        return into.Count;
    }
}
