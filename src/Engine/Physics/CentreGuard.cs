/*
 * Compares where the centre of each awake dynamic body was before a step with where it is after,
 * and puts it back if a solid face lies between. BeforeStep must run ahead of the step and
 * AfterStep behind it, with the same travelling frames, as the second relies on the poses noted by
 * the first. Standing walls are searched by a ray through the tree, travelling vessels shape by
 * shape in their own moving space; both end in PutBack.
 */
using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Saucepan.Engine.Physics;

/// <summary>
/// Nothing falls through a pan: after each step, the centre of a loose thing may not have crossed a solid face of the
/// kitchen or of a vessel. The simulation alone loses three in a hundred quick pieces at thin walls.
/// </summary>
internal sealed class CentreGuard
{
    private readonly PhysicsWorld physics;
    private readonly DynamicTree.RayCastFilterPre isStandingWall;
    private readonly DynamicTree.RayCastFilterPost isOutside;
    /// <summary>
    /// Set for each body in AfterStep before the checks; the stored ray filter reads it, so it
    /// needs no new delegate per body.
    /// </summary>
    private Collider? guarded;

    public CentreGuard(PhysicsWorld physics)
    {
        this.physics = physics;
        // Travelling frames are left out here because they moved during the step; KeepInVessel
        // measures against them instead.
        isStandingWall = proxy =>
        {
            var shape = (RigidBodyShape)proxy;
            return shape.RigidBody.MotionType != MotionType.Dynamic
                && !((BodyFrame)shape.RigidBody.Tag!).Travels
                && physics.Rules.Collide(((IColliderPart)proxy).Collider, guarded!);
        };
        // A ray that starts inside a shape reports a zero normal, which gives no side to put the
        // body back on.
        isOutside = static hit => hit.Normal != JVector.Zero;
    }

    public void BeforeStep(List<BodyFrame> travelling)
    {
        foreach (var body in physics.Simulation.RigidBodies.Active)
            if (body.MotionType == MotionType.Dynamic)
                ((BodyFrame)body.Tag!).StepPosition = body.Position;
        // Kinematic frames are not covered by the loop above, and KeepInVessel also needs their
        // old rotation.
        foreach (var frame in travelling)
        {
            frame.StepPosition = frame.Rigid.Position;
            frame.StepRotation = frame.Rigid.Orientation;
        }
    }

    public void AfterStep(List<BodyFrame> travelling)
    {
        foreach (var body in physics.Simulation.RigidBodies.Active)
        {
            if (body.MotionType != MotionType.Dynamic)
                continue;
            var frame = (BodyFrame)body.Tag!;
            guarded = FirstSolid(frame);
            if (guarded == null)
                continue;
            KeepOutOfStandingWalls(frame);
            foreach (var vessel in travelling)
                if (!vessel.IsDynamic)
                    KeepInVessel(frame, vessel);
            // Should it fall asleep, this is where it begins when it is woken in the middle of a step.
            frame.StepPosition = body.Position;
        }
        // It would keep its whole scene in memory.
        guarded = null;
    }

    private void KeepOutOfStandingWalls(BodyFrame frame)
    {
        var from = frame.StepPosition;
        var move = frame.Rigid.Position - from;
        var length = move.Length();
        // The ray reaches a quarter of the inner radius past the new centre, so one that stopped
        // just short of a face counts too. With radius 0.4 and a move of 0.2, the factor is 1.5
        // and the ray 0.3 long. The length check also keeps the division from zero.
        if (
            length > 1e-5f
            && physics.Simulation.DynamicTree.RayCast(
                from,
                move,
                1 + 0.25f * frame.InnerRadius / length,
                isStandingWall,
                isOutside,
                out _,
                out var normal,
                out var share
            )
        )
            PutBack(frame, from + move * share, normal, JVector.Zero);
    }

    // The same in the vessel's own space, which moved during the step.
    private void KeepInVessel(BodyFrame frame, BodyFrame vessel)
    {
        var seen = JVector.ConjugatedTransform(
            frame.StepPosition - vessel.StepPosition,
            vessel.StepRotation
        );
        // The old centre, carried along as if fixed to the vessel. What remains of the move is
        // relative: a piece that rode along exactly has none.
        var from = JVector.Transform(seen, vessel.Rigid.Orientation) + vessel.Rigid.Position;
        var move = frame.Rigid.Position - from;
        var length = move.Length();
        if (length <= 1e-5f)
            return;
        // Both the reach and the best hit so far, so the closest face wins whatever the order of
        // shapes.
        var nearest = 1 + 0.25f * frame.InnerRadius / length;
        var wall = JVector.Zero;
        foreach (var shape in vessel.Rigid.Shapes)
            if (
                shape.WorldBoundingBox.Contains(from + move * 0.5f, length * 0.5f)
                && physics.Rules.Collide(((IColliderPart)shape).Collider, guarded!)
                && shape.RayCast(from, move, out var normal, out var share)
                && share <= nearest
                && normal != JVector.Zero
            )
                (nearest, wall) = (share, normal);
        if (wall == JVector.Zero)
            return;
        var arm = frame.Rigid.Position - vessel.Rigid.Position;
        // Speed of the vessel at the piece's centre, its turning included.
        var speed = vessel.Rigid.Velocity + JVector.Cross(vessel.Rigid.AngularVelocity, arm);
        PutBack(frame, from + move * nearest, wall, speed);
    }

    private static void PutBack(BodyFrame frame, JVector hit, JVector normal, JVector wallSpeed)
    {
        JVector.NormalizeInPlace(ref normal);
        var body = frame.Rigid;
        body.Position = hit + normal * (0.5f * frame.InnerRadius);
        // Only speed into the wall is taken, sliding stays. With the normal up, a body at -3 and a
        // wall at -1 give -2, and the body leaves with -1, the wall's own speed.
        var into = JVector.Dot(body.Velocity - wallSpeed, normal);
        if (into < 0)
            body.Velocity -= normal * into;
    }

    private static Collider? FirstSolid(BodyFrame frame)
    {
        foreach (var collider in frame.Colliders)
            if (!collider.IsTrigger)
                return collider;
        return null;
    }
}

file static class Boxes
{
    /// <summary>Whether a ball around the point may reach into the box.</summary>
    public static bool Contains(this in JBoundingBox box, JVector point, float radius) =>
        Vector3.DistanceSquared(Vector3.Clamp(point, box.Min, box.Max), point) <= radius * radius;
}
