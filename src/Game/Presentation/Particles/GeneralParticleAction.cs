using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Presentation.Particles;

/// <summary>
/// Leaves a splash where a drop fell: right at the hit, or somewhere on the upper side of what was hit, so that many
/// drops cover it.
/// </summary>
public sealed class GeneralParticleAction : ParticleDelegate
{
    public const string Anchor = "Anchor";

    /// <summary>Splashes stay at the hit. On food that serves as a base they always do.</summary>
    public bool OnlyOnTheSurface { get; init; }

    /// <summary>Leaves one particle like the drop instead of playing the effect.</summary>
    public bool CopyParticle { get; init; }

    public int MaxParticles { get; init; } = 1;

    public override void Execute(
        IEntity? particleTarget,
        ParticleSystem particleSystem,
        SceneObject hitObject,
        ParticleCollision collisionEvent,
        EmitParams emitOverride
    )
    {
        var effect = particleSystem.SceneObject;
        var (place, normal) = (collisionEvent.Point, collisionEvent.Normal);
        if (OnlyOnTheSurface || hitObject.Layer == LayerUtilities.FoodLayerBase)
            effect.SetParent(hitObject.Find(Anchor) ?? hitObject);
        else
        {
            var shapes = HitShapes.Of(hitObject.World);
            effect.SetParent(
                shapes.AbsorberOf(hitObject)?.Container.Value.OrNull()?.SceneObject ?? hitObject
            );
            if (shapes.Find(hitObject) is var (mesh, pose))
                (place, normal) = UpperPoint(mesh, pose, hitObject.World.Looks) ?? (place, normal);
        }
        effect.Transform.Position = place;
        effect.Transform.LocalScale = Vector3.One;
        effect.Transform.LookAt(place + normal);
        particleSystem.MaxParticles = MaxParticles;
        if (CopyParticle)
            particleSystem.Emit(emitOverride);
        else
            particleSystem.Play();
    }

    /// <summary>Clears what all of these actions share.</summary>
    public override void Dispose() => HitShapes.Of(Engine.Ticks.World.Current).Clear();

    /// <summary>Any vertex that looks upwards; none on a thing without an upper side.</summary>
    private static (Vector3 Place, Vector3 Normal)? UpperPoint(
        Mesh mesh,
        Transform pose,
        Random chance
    )
    {
        var count = 0;
        var chosen = -1;
        for (var i = 0; i < mesh.Normals.Length; i++)
            if (mesh.Normals[i].Y > 0 && chance.Next(++count) == 0)
                chosen = i;
        return chosen < 0
            ? null
            : (
                pose.TransformPoint(mesh.Vertices[chosen]),
                pose.TransformDirection(mesh.Normals[chosen])
            );
    }
}
