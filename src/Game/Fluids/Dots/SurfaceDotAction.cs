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
    /// <summary>Metres before the collider at which the search begins, and how far it goes.</summary>
    private const float Lead = .01f,
        Reach = .25f;

    /// <summary>Dots are joined up to these distances: on one thing, and from one to another that may be moved away.</summary>
    private const float LongestJoin = .035f,
        LongestBridge = .018f;

    /// <summary>Drops that fall on one spot make a puddle. Each adds a square of this width to its area, up to a limit.</summary>
    private const float Spreading = .0032f,
        LargestPuddle = .055f;

    private static readonly int Surfaces =
        LayerMaskUtilities.FoodMask | LayerMaskUtilities.KitchenwareMask;
    private static readonly GeneralParticleAction Place = new()
    {
        OnlyOnTheSurface = true,
        CopyParticle = true,
    };

    private readonly List<RayHit> hits = [];
    private ParticleSystem? lastDot;
    private long lastFrame;
    private Renderer? ground;
    private bool isPuddleFull;

    /// <summary>Each dot is drawn out to the one before it, as sauce is.</summary>
    public bool Joins { get; init; }

    public override void Execute(
        IEntity? particleTarget,
        ParticleSystem particleSystem,
        SceneObject hitObject,
        ParticleCollision collisionEvent,
        EmitParams emitOverride
    )
    {
        var (host, landing) = FindLanding(hitObject, collisionEvent);
        Place.Execute(particleTarget, particleSystem, host, landing, emitOverride);
        particleSystem.Transform.LocalScale = Vector3.One / particleSystem.Transform.LossyScale;
        if (Joins)
            Join(particleSystem);
    }

    public override void Dispose()
    {
        lastDot = null;
        ground = null;
        hits.Clear();
    }

    private (SceneObject Host, ParticleCollision Landing) FindLanding(
        SceneObject hitObject,
        ParticleCollision hit
    )
    {
        var way = hit.Velocity == Vector3.Zero ? -hit.Normal : Vector3.Normalize(hit.Velocity);
        var ray = new Ray(hit.Point - way * Lead, way);
        var (found, nearest) = ((Host: hitObject, Landing: hit), Reach);
        ground = null;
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
            (nearest, ground) = (distance, look);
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

    private void Join(ParticleSystem dot)
    {
        var frame = dot.World.Clock.Frame;
        var before = frame - lastFrame <= 3 ? lastDot.OrNull() : null;
        (lastDot, lastFrame) = (dot, frame);
        if (before is not { Particles: [var earlier] })
            return;
        ref var particle = ref dot.Particles[0];
        var apart = Vector3.Distance(dot.Transform.Position, before.Transform.Position);
        var isOnOneThing = before.SceneObject.Parent == dot.SceneObject.Parent;
        var isOnOneSpot = apart < particle.StartSize / 8;
        if (apart < (isOnOneThing ? LongestJoin : LongestBridge))
            dot.JoinTo(before);
        isPuddleFull &= isOnOneSpot;
        if (!isOnOneSpot)
            return;
        var grown = MathF.Sqrt(earlier.StartSize * earlier.StartSize + Spreading * Spreading);
        isPuddleFull |= grown > LargestPuddle || !ReachesRim(dot.Transform, grown / 2, frame);
        particle.StartSize = MathF.Max(
            particle.StartSize,
            isPuddleFull ? earlier.StartSize : grown
        );
    }

    /// <summary>Whether there is ground below the rim of a puddle. Each drop looks into another direction.</summary>
    private bool ReachesRim(Transform dot, float radius, long frame)
    {
        var (sin, cos) = MathF.SinCos(frame * 2.4f);
        var rim = dot.Position + (dot.Right * cos + dot.Up * sin) * radius;
        var ray = new Ray(rim + dot.Forward * Lead, -dot.Forward);
        return ground is { } look && MeshRaycast.Hit(look, ray, 2 * Lead, out _, out _);
    }
}
