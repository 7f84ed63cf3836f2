using Jitter2.Collision;
using Jitter2.Collision.Shapes;
using Jitter2.DataStructures;

namespace Saucepan.Engine.Physics;

/// <summary>
/// Finds who is inside the areas somebody watches. It runs after every second step, so that a crumb flying through a
/// small area is noticed.
/// </summary>
internal sealed class TriggerPass(PhysicsWorld physics)
{
    private readonly List<Collider> areas = [];
    private readonly Dictionary<(Collider Area, Collider Visitor), int> inside = [];
    private readonly List<(Collider Area, Collider Visitor)> gone = [];
    private readonly List<(Collider Area, Collider Visitor, bool Entered)> news = [];
    private readonly List<(Collider Area, Collider Visitor)> staying = [];
    private readonly List<IDynamicTreeProxy> candidates = [];
    private int turn;
    private bool looksAtAll;

    /// <summary>Something changed, maybe without moving. While all rests, nothing is looked for.</summary>
    public bool IsStale { get; set; }

    public Reports<Collider> Watch(Collider area)
    {
        areas.Add(area);
        // Colliders that are inside already entered before there was a listener.
        if (area.IsActiveAndEnabled)
        {
            physics.Sync();
            // For the other areas, what moved since the last run has still moved.
            looksAtAll = IsStale = true;
            turn++;
            Look(area, tell: false);
        }
        return new();
    }

    public void Run()
    {
        if (!IsStale && physics.Simulation.RigidBodies.ActiveCount == 0)
            return;
        looksAtAll = IsStale;
        IsStale = false;
        turn++;
        for (var i = 0; i < areas.Count; i++)
            Look(areas[i], tell: true);
        gone.Clear();
        foreach (var (pair, seen) in inside)
            if (seen != turn)
                gone.Add(pair);
        foreach (var pair in gone)
        {
            inside.Remove(pair);
            news.Add((pair.Area, pair.Visitor, false));
        }
    }

    public void Tell()
    {
        for (var i = 0; i < news.Count; i++)
        {
            var (area, visitor, entered) = news[i];
            if (!area.IsActiveAndEnabled || !visitor.IsActiveAndEnabled)
                continue;
            var reports = area.Visitors;
            physics.Tell(entered ? reports.Entered : reports.Left, visitor);
        }
        news.Clear();
        foreach (var pair in inside.Keys)
            if (pair.Area.Visitors.Stayed.HasSubscribers)
                staying.Add(pair);
        foreach (var (area, visitor) in staying)
            if (area.IsActiveAndEnabled && visitor.IsActiveAndEnabled)
                physics.Tell(area.Visitors.Stayed, visitor);
        staying.Clear();
        areas.RemoveAll(static area => area.IsGone);
    }

    /// <summary>Switched off, on either side: it goes without a word.</summary>
    public void Forget(Collider collider)
    {
        IsStale = true;
        gone.Clear();
        foreach (var pair in inside.Keys)
            if (pair.Area == collider || pair.Visitor == collider)
                gone.Add(pair);
        foreach (var pair in gone)
            inside.Remove(pair);
    }

    private void Look(Collider area, bool tell)
    {
        if (!area.IsTrigger || area.Frame == null)
            return;
        foreach (var part in area.Parts)
        {
            ref var pose = ref part.RigidBody.Data;
            candidates.Clear();
            part.CalculateBoundingBox(pose.Orientation, pose.Position, out var box);
            var sink = new CandidateSink(area, physics.Rules, candidates);
            physics.Simulation.DynamicTree.Query(ref sink, box);
            candidates.Sort(PhysicsWorld.ByAge);
            foreach (var proxy in candidates)
                Meet(area, part, (RigidBodyShape)proxy, tell);
        }
    }

    private void Meet(Collider area, RigidBodyShape part, RigidBodyShape other, bool tell)
    {
        var visitor = ((IColliderPart)other).Collider;
        var pair = (area, visitor);
        // A leaf pulled through a full bowl changes nothing for all the food that lies there.
        if (!(HasMoved(area.Frame!) | HasMoved(visitor.Frame!) || looksAtAll))
        {
            if (inside.ContainsKey(pair))
                inside[pair] = turn;
            return;
        }
        ref var a = ref part.RigidBody.Data;
        ref var b = ref other.RigidBody.Data;
        if (!NarrowPhase.Overlap(part, other, a.Orientation, b.Orientation, a.Position, b.Position))
            return;
        if (!inside.ContainsKey(pair) && tell)
            news.Add((area, visitor, true));
        inside[pair] = turn;
    }

    /// <summary>Since the last look; also true if it wasn't looked at then.</summary>
    private bool HasMoved(BodyFrame frame)
    {
        if (frame.LookedAt != turn)
        {
            var pose = (frame.Rigid.Position, frame.Rigid.Orientation);
            frame.HasMoved = frame.LookedAt != turn - 1 || frame.LookedAtPose != pose;
            (frame.LookedAt, frame.LookedAtPose) = (turn, pose);
        }
        return frame.HasMoved;
    }

    /// <summary>Keeps only what the area could notice, so that there is little left to sort.</summary>
    private readonly struct CandidateSink(
        Collider area,
        CollisionRules rules,
        List<IDynamicTreeProxy> candidates
    ) : ISink<IDynamicTreeProxy>
    {
        public void Add(in IDynamicTreeProxy proxy)
        {
            var visitor = ((IColliderPart)proxy).Collider;
            if (
                visitor.Frame != area.Frame
                && (visitor.Body != null || visitor.IsTrigger)
                && rules.LayersMeet(area.SceneObject.Layer, visitor.SceneObject.Layer)
            )
                candidates.Add(proxy);
        }
    }
}
