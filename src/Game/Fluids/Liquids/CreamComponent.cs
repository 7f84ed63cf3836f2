using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Fluids.Liquids;

/// <summary>Whipped cream on a drink.</summary>
public sealed class CreamComponent : ComponentBehaviour
{
    /// <summary>How much there is; 0 is none.</summary>
    [Persistent]
    public readonly ReactiveValue<float> Percent = new();

    [Persistent]
    public LiquidComponent? Liquid;
}
