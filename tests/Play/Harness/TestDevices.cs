using Saucepan.Engine.Hosting;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Play.Harness;

public static class TestDevices
{
    /// <summary>A computer that the game sorts into this tier, for the options' Device.</summary>
    public static Device Of(DevicePerformance tier) =>
        tier switch
        {
            DevicePerformance.Low => new("", 1024, 1),
            DevicePerformance.Medium => new("", 2048, 2),
            _ => new("", 8192, 8),
        };
}
