using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Game.Heat;

namespace Saucepan.Game.Fluids.Water;

/// <summary>The water in a pot.</summary>
public sealed class PotWaterComponent : ComponentBehaviour
{
    [Persistent]
    public TemperatureComponent? Temperature;
}
