using Saucepan.Engine.Objects;
using Saucepan.Game.Heat;

namespace Saucepan.Game.Fluids.Water;

/// <summary>The water in a pot, on the object of the trigger in which food floats.</summary>
public sealed class PotWaterComponent : ComponentBehaviour
{
    [Persistent]
    public WaterComponent? Water;

    /// <summary>It is filled up to this at every change of stage or view.</summary>
    [Persistent]
    public float WaterStartVolume = 0.12f;

    [Persistent]
    public TemperatureComponent? Temperature;
}
