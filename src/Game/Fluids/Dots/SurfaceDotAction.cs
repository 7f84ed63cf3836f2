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

    /// <summary>Drops that fall on one spot spread by this factor each, up to a puddle of this many metres.</summary>
    private const float Spreading = 1.03f,
        LargestPuddle = .028f;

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
        hits.Clear();
    }

    private (SceneObject Host, ParticleCollision Landing) FindLanding(
        SceneObject hitObject,
        ParticleCollision hit
    )
    {
        var way = hit.Velocity == Vector3.Zero ? -hit.Normal : Vector3.Normalize(hit.Velocity);
        var ray = new Ray(hit.Point - way * Lead, way);
        var (found, nearest) = ((hitObject, hit), Reach);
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
        return found;

        void Try(SceneObject thing)
        {
            if (
                RendererOf(thing) is not { } look
                || !MeshRaycast.Hit(look, ray, nearest, out var distance, out var normal)
            )
                return;
            nearest = distance;
            // Seen from above, a dot on a steep side would be a mere sliver. Sauce is thick, and leans the most.
            normal = Vector3.Normalize(normal - way * (Joins ? 1.5f : .4f));
            found = (
                look.SceneObject,
                hit with
                {
                    Point = ray.Origin + way * distance,
                    Normal = normal,
                }
            );
        }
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
        var tail = dot.Transform.InverseTransformPoint(before.Transform.Position);
        var isOnOneThing = before.SceneObject.Parent == dot.SceneObject.Parent;
        if (tail.Length() < particle.StartSize / 8)
            particle.StartSize = MathF.Min(earlier.StartSize * Spreading, LargestPuddle);
        else if (tail.Length() < (isOnOneThing ? LongestJoin : LongestBridge))
            particle.Tail = tail;
    }
}
