using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Fluids.Liquids;

/// <summary>A drink in a glass.</summary>
public sealed class LiquidComponent : ComponentBehaviour
{
    /// <summary>From empty (0) to full (1).</summary>
    [Persistent]
    public readonly ReactiveValue<float> Percent = new();

    [Persistent]
    public SkinnedMeshRenderer? Renderer;

    /// <summary>Where cream floats.</summary>
    [Persistent]
    public Transform? Top;
}
