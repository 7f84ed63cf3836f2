using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;

namespace Saucepan.Game.Presentation.Particles;

/// <summary>What happens where a particle has hit something.</summary>
public abstract class ParticleDelegate
{
    /// <param name="particleSystem">The effect that may be moved to the hit and played there.</param>
    public abstract void Execute(
        IEntity? particleTarget,
        ParticleSystem particleSystem,
        SceneObject hitObject,
        ParticleCollision collisionEvent,
        EmitParams emitOverride
    );

    /// <summary>Forgets what it has learnt about the objects it met.</summary>
    public abstract void Dispose();
}
