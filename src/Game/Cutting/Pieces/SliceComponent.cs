using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>Food that a knife can cut, whole or a piece already. Volumes are in cubic centimetres.</summary>
public sealed class SliceComponent : ComponentBehaviour
{
    /// <summary>The least that any knife takes off.</summary>
    public const float Crumb = 1;

    /// <summary>Anything smaller isn't cut any more; 0 or below: everything is.</summary>
    [Persistent]
    public float minSize = 128;

    /// <summary>Where a knife would take off less, it doesn't cut.</summary>
    [Persistent]
    public float SmallestPart = Crumb;

    [Persistent]
    public float density = 0.95f;

    /// <summary>0 until it is measured.</summary>
    [Persistent]
    public float StartingVolume;

    [Persistent]
    public readonly ReactiveValue<float> Volume = new();

    /// <summary>Nothing was cut off. A volume that is measured anew may differ a little.</summary>
    public bool IsWhole => MathF.Abs(Volume.Value - StartingVolume) <= .02f * StartingVolume;

    /// <summary>What flies about at a cut, in turns.</summary>
    [Persistent]
    public ParticleSystem[] particles = [];

    [Persistent]
    public int particleIndex;

    /// <summary>On its way back into a tray: no knife reaches it.</summary>
    [Persistent]
    public bool IsTweening;

    /// <summary>Looked up when first asked for.</summary>
    public Body? Rigidbody
    {
        get => field.OrNull() ?? (field = SceneObject.GetInChildren<Collider>()?.Body);
        set;
    }

    /// <summary>The effect of the next cut.</summary>
    public ParticleSystem? Particle =>
        particles.Length == 0
            ? null
            : particles[particleIndex = (particleIndex + 1) % particles.Length];
}
