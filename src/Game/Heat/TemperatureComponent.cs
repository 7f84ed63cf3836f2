using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Heat;

/// <summary>How hot the water in a heater is.</summary>
public sealed class TemperatureComponent : ComponentBehaviour
{
    [Persistent]
    public readonly ReactiveValue<float> Temperature = new();

    /// <summary>For each unit of intensity and second.</summary>
    [Persistent]
    public float HeatingSpeed = 1;

    [Persistent]
    public float CoolingSpeed = 0.2f;

    [Persistent]
    public float MaxTemperature = 1;
}
