using Saucepan.Engine.Objects;

namespace Saucepan.Game.Interaction.Food;

/// <summary>Spreads what an absorber catches over several layers, so that less bumps into each other.</summary>
public sealed class PhysicsLayerEffectorComponent : ComponentBehaviour
{
    [Persistent]
    public int Layers;
}
