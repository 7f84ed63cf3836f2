using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dish.Decorations;

/// <summary>The sparkles that are moved to wherever a decoration is placed.</summary>
public sealed class DecorationParticleComponent : ComponentBehaviour
{
    /// <summary>For cloths; the other one serves all other kinds.</summary>
    [Persistent]
    public bool isWide;

    /// <summary>They play when they are switched on.</summary>
    [Persistent]
    public SceneObject[] puffParticles = [];
}
