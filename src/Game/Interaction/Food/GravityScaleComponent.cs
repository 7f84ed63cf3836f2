using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Interaction.Food;

/// <summary>How heavily a piece of food falls: 1 is natural, 0 floats.</summary>
public sealed class GravityScaleComponent : ComponentBehaviour
{
    [Persistent]
    public ReactiveValue<float> Scale { get; } = new();
}

/// <summary>What a feature that makes food lighter for a while needs to put it right again.</summary>
public sealed class GravityData(GravityScaleComponent gravityScale)
{
    public GravityScaleComponent GravityScale { get; } = gravityScale;

    public float OriginGravityScale { get; set; }

    public IDisposable? Disposer { get; set; }
}
