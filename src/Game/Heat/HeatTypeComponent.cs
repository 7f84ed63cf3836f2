using Saucepan.Engine.Objects;

namespace Saucepan.Game.Heat;

/// <summary>Labels an object with a heat type. Cooking goes by <see cref="HeaterComponent"/> alone.</summary>
public sealed class HeatTypeComponent : ComponentBehaviour
{
    [Persistent]
    public readonly HeatTypeReactiveProperty HeatType = new();
}

/// <summary>Labels an object with the heat types that it can take.</summary>
public sealed class SupportedHeatComponent : ComponentBehaviour
{
    [Persistent]
    public HeatType[] heatTypes = [];
}

/// <summary>A heater of that type was switched on. No heater reports this.</summary>
public sealed record HeaterEnabledEvent(HeatType HeatType);
