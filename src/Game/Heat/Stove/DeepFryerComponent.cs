using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;

namespace Saucepan.Game.Heat.Stove;

/// <summary>The fryer: its basket is raised and lowered, and fries only when lowered.</summary>
public sealed class DeepFryerComponent : ComponentBehaviour
{
    /// <summary>Its place is the basket's when that is down.</summary>
    [Persistent]
    public Transform? Pot;

    /// <summary>It begins at the top.</summary>
    [Persistent]
    public Transform? Basket;

    [Persistent]
    public Transform? Grip;

    [Persistent]
    public Collider? BasketBottom;

    [Persistent]
    public ParticleSystem? OilSmokeParticles;
}
