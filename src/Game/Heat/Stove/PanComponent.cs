using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Values;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Edges;

namespace Saucepan.Game.Heat.Stove;

/// <summary>A pan that the child shakes by its handle, and whose contents a tap tosses.</summary>
public sealed class PanComponent : ComponentBehaviour
{
    /// <summary>How far it is shaken from its place, each axis from -1 to 1.</summary>
    [Persistent]
    public readonly ReactiveValue<Vector2> Position = new();

    [Persistent]
    public Transform? Grip;

    /// <summary>What lies in the pan.</summary>
    [Persistent]
    public AbsorberComponent? Absorb;

    /// <summary>Change of <see cref="Position"/> for each unit that the finger moves.</summary>
    [Persistent]
    public float DragFactor = 0.005f;

    [Persistent]
    public float TapIntensity = 100;

    /// <summary>Its animator shows how hot the oil is.</summary>
    [Persistent]
    public Transform? Oil;

    [Persistent]
    public ParticleSystem? OilSmokeParticle;

    /// <summary>The rim.</summary>
    [Persistent]
    public EdgeColliderComponent? EdgeCollider;
}
