using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Foundation.DeviceTiers;

/// <summary>How much the device can bear; compared by value. Highest is only authored, never detected.</summary>
public enum DevicePerformance
{
    Unknown,
    Low,
    Medium,
    High,
    Highest,
}

public sealed class DevicePerformanceReactiveProperty(DevicePerformance initial)
    : ReactiveValue<DevicePerformance>(initial)
{
    public DevicePerformanceReactiveProperty()
        : this(DevicePerformance.Unknown) { }
}

/// <summary>The object is too costly for devices below this tier.</summary>
public sealed class DevicePerformanceComponent : ComponentBehaviour
{
    [Persistent]
    public DevicePerformance Performance;
}

/// <summary>Asks for a tier: 0 for Low, 1 for Medium, 2 for High.</summary>
public sealed record QualityLevelEvent(int Level);
