using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Fluids.Water;

/// <summary>Food that floats in a pot.</summary>
public sealed class BuoyancyComponent : ComponentBehaviour
{
    /// <summary>The water it is in.</summary>
    [Persistent]
    public readonly TransformReactiveProperty Water = new();

    // Authored. No rule reads these three.
    [Persistent]
    public float Speed = 3;

    [Persistent]
    public float UpDownScope = 0.15f;

    [Persistent]
    public float BuoyantIntensity = 0.12f;
}
