using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Game.Fluids.Dots;

/// <summary>
/// Lays a dot on the surface that is seen. Colliders are hulls that pass over hollows, so the drop is followed on to the
/// first triangle in its way. It remembers its last dot: give each bottle its own.
/// </summary>
public sealed class SurfaceDotAction : ParticleDelegate
{
    /// <summary>How far the search for the surface goes, in metres.</summary>
    private const float Reach = .34f;

    /// <summary>How far below a puddle's rim the ground may lie.</summary>
    private const float Unevenness = .01f;

    /// <summary>Dots are joined up to these distances: on one thing, and from one to another that may be moved away.</summary>
    private const float LongestJoin = .035f,
        LongestBridge = .018f;

    /// <summary>Wider sauce covers edges by itself.</summary>
    private const float WidestLine = .02f;

    /// <summary>How far a line hangs down from an edge: from where a sausage is widest, but not from a piece of tomato.</summary>
    private const float LongestFall = .03f;

    /// <summary>Drops that fall on one spot make a puddle. Each adds a square of this width to its area, up to a limit.</summary>
    private const float Spreading = .0032f,
        LargestPuddle = .055f;

    /// <summary>
    /// On a slope or at an edge, what falls on a full puddle runs down from it. Each drop lies this much farther off than
    /// the one before, until a run has all its drops and the next begins.
    /// </summary>
    private const float RunPerDrop = .0015f;
    private const int DropsInRun = 20;

    /// <summary>A run begins as wide as its puddle. This is what each drop leaves of that.</summary>
    private const float Narrowing = .97f;

    /// <summary>How far a dot must lean, from 0 to 1, for sauce to run.</summary>
    private const float LeastSlope = .2f;

    private static readonly int Surfaces =
        LayerMaskUtilities.FoodMask | LayerMaskUtilities.KitchenwareMask;
    private static readonly GeneralParticleAction Place = new()
    {
        OnlyOnTheSurface = true,
        CopyParticle = true,
    };

    private readonly List<RayHit> hits = [];
    private ParticleSystem? lastDot;
    private ParticleSystem? fullPuddle;
    private long lastFrame;
    private bool isPuddleFull;
    private Vector3 lastHit;
    private Vector3 slope;
    private int dropsInRun;

    /// <summary>Each dot is drawn out to the one before it, as sauce is.</summary>
    public bool Joins { get; init; }

    /// <summary>
    /// Metres before the collider at which the search begins. Sauce falls straight down, so it can begin far up: cream has
    /// its collider deep inside.
    /// </summary>
    private float Lead => Joins ? .1f : .01f;

    public override void Execute(
        IEntity? particleTarget,
        ParticleSystem particleSystem,
        SceneObject hitObject,
        ParticleCollision collisionEvent,
        EmitParams emitOverride
    )
    {
        var fall = Joins
            ? collisionEvent with
            {
                Point = collisionEvent.Point + RunFrom(collisionEvent.Point),
            }
            : collisionEvent;
        var (host, landing) = FindLanding(hitObject, fall);
        // Beside the dish it would hang in the air.
        if (dropsInRun > 0 && landing.Point == fall.Point)
            (host, landing) = FindLanding(hitObject, collisionEvent);
        if (dropsInRun == 0)
            slope = landing.Normal with { Y = 0 };
        Place.Execute(particleTarget, particleSystem, host, landing, emitOverride);
        particleSystem.Transform.LocalScale = Vector3.One / particleSystem.Transform.LossyScale;
        if (Joins)
            Join(particleSystem, host, landing);
    }

    public override void Dispose()
    {
        lastDot = fullPuddle = null;
        hits.Clear();
    }

    /// <summary>How far from where it fell a drop comes to lie.</summary>
    private Vector3 RunFrom(Vector3 hit)
    {
        var isOnOneSpot = Vector3.Distance(hit, lastHit) < RunPerDrop;
        lastHit = hit;
        if (!isPuddleFull || !isOnOneSpot || slope.Length() < LeastSlope)
        {
            dropsInRun = 0;
            return default;
        }
        var (run, drop) = Math.DivRem(dropsInRun++, DropsInRun);
        if (run == 0 && drop == 0)
            fullPuddle = lastDot;
        if (drop == 0)
            lastDot = fullPuddle;
        // Each run takes another way.
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, MathF.Sin(2.4f * run));
        return Vector3.Transform(Vector3.Normalize(slope), turn) * (drop * RunPerDrop);
    }

    private (SceneObject Host, ParticleCollision Landing) FindLanding(
        SceneObject hitObject,
        ParticleCollision hit
    )
    {
        var way = hit.Velocity == Vector3.Zero ? -hit.Normal : Vector3.Normalize(hit.Velocity);
        var ray = new Ray(hit.Point - way * Lead, way);
        var (found, nearest) = ((Host: hitObject, Landing: hit), Reach);
        Try(hitObject);
        hitObject.World.Physics.RaycastAll(ray.Origin, way, nearest, Surfaces, hits);
        var tried = hitObject;
        foreach (var other in hits)
            if (
                other.Distance < nearest
                && other.Collider.SceneObject != tried
                && other.Collider.SceneObject != hitObject
            )
                Try(tried = other.Collider.SceneObject);
        for (var i = 0; i < DropCover.All.Count; i++)
        {
            var (shape, pose) = (DropCover.All[i].Shape, DropCover.All[i].Transform);
            if (MeshRaycast.Hit(shape, pose, ray, nearest, out nearest, out var normal))
                found.Landing = LandingAt(nearest, normal);
        }
        return found;

        void Try(SceneObject thing)
        {
            if (
                RendererOf(thing) is not { } look
                || !MeshRaycast.Hit(look, ray, nearest, out var distance, out var normal)
            )
                return;
            nearest = distance;
            found = (look.SceneObject, LandingAt(distance, normal));
        }

        ParticleCollision LandingAt(float distance, Vector3 normal) =>
            hit with
            {
                Point = ray.Origin + way * distance,
                // Seen from above, a dot on a steep side would be a mere sliver. Sauce is thick, and leans the most.
                Normal = Vector3.Normalize(normal - way * (Joins ? 1.5f : .4f)),
            };
    }

    private static Renderer? RendererOf(SceneObject thing) =>
        // Dishware has its food among its children.
        thing.Get<DishwareComponent>()
            is { } dishware
            ? dishware.MeshRenderer.OrNull()
            : thing.Get<Renderer>() ?? thing.GetInChildren<MeshRenderer>();

    private void Join(ParticleSystem dot, SceneObject host, ParticleCollision landing)
    {
        var frame = dot.World.Clock.Frame;
        var isNewPour = frame - lastFrame > 3;
        var before = isNewPour ? null : lastDot.OrNull();
        isPuddleFull &= !isNewPour;
        (lastDot, lastFrame) = (dot, frame);
        if (before is not { Particles: [var earlier] })
            return;
        ref var particle = ref dot.Particles[0];
        var apart = Vector3.Distance(dot.Transform.Position, before.Transform.Position);
        var isOnOneThing = before.SceneObject.Parent == dot.SceneObject.Parent;
        var isOnOneSpot = apart < particle.StartSize / 8;
        if (apart < (isOnOneThing ? LongestJoin : LongestBridge))
            dot.JoinTo(before);
        else if (
            particle.StartSize < WidestLine
            && FindEdge(dot.Transform.Position, before.Transform.Position, host, landing)
                is { } edge
        )
            dot.JoinTo(before, edge);
        if (dropsInRun > 0)
        {
            particle.StartSize = MathF.Max(particle.StartSize, earlier.StartSize * Narrowing);
            return;
        }
        isPuddleFull &= isOnOneSpot;
        if (!isOnOneSpot)
            return;
        var grown = MathF.Sqrt(earlier.StartSize * earlier.StartSize + Spreading * Spreading);
        // Each drop looks for the puddle's edge in another direction.
        var (sin, cos) = MathF.SinCos(frame * 2.4f);
        var outwards = dot.Transform.Right * cos + dot.Transform.Up * sin;
        var isAtEdge = HangsInAir(dot.Transform.Position + outwards * grown / 2, host, landing);
        if (isAtEdge)
            slope = outwards with { Y = 0 };
        isPuddleFull |= isAtEdge || grown > LargestPuddle;
        particle.StartSize = MathF.Max(
            particle.StartSize,
            isPuddleFull ? earlier.StartSize : grown
        );
        // The puddle hides its last drop, which the bottle can pour again. Its first one may end a line.
        if (
            before.JoinedTo.OrNull() is { } first
            && Vector3.Distance(dot.Transform.Position, first.Transform.Position)
                < particle.StartSize / 8
        )
        {
            dot.JoinTo(first);
            before.SceneObject.Destroy();
        }
    }

    /// <summary>
    /// Where a line runs up or down a step between two drops. Null: it would hang too far down there, or across a gap.
    /// </summary>
    private (Vector3 Near, Vector3 Far)? FindEdge(
        Vector3 near,
        Vector3 far,
        SceneObject host,
        ParticleCollision landing
    )
    {
        const int halvings = 5;
        if (((far - near) with { Y = 0 }).Length() > LongestJoin)
            return null;
        var (low, high) = (MathF.Min(near.Y, far.Y), MathF.Max(near.Y, far.Y));
        var isNearHigh = near.Y > far.Y;
        for (var i = 0; i < halvings; i++)
        {
            var above = ((near + far) / 2) with { Y = high };
            var fall = landing with { Point = above, Velocity = -Vector3.UnitY };
            var ground = FindLanding(host, fall).Landing.Point;
            if (ground.Y < low - Unevenness)
                return null;
            if (ground.Y > (low + high) / 2 == isNearHigh)
                near = ground;
            else
                far = ground;
        }
        return MathF.Abs(near.Y - far.Y) < LongestFall ? (near, far) : null;
    }

    /// <summary>Whether the ground lies far below a puddle's rim.</summary>
    private bool HangsInAir(Vector3 rim, SceneObject host, ParticleCollision landing)
    {
        // Where nothing lies, the fall ends at the point that it is given.
        var below = rim - Vector3.UnitY * 2 * Unevenness;
        var fall = landing with { Point = below, Velocity = -Vector3.UnitY };
        return FindLanding(host, fall).Landing.Point.Y < rim.Y - Unevenness;
    }
}
