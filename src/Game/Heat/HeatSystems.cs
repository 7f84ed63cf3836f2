using Saucepan.Engine.Objects;
using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Skewers;

namespace Saucepan.Game.Heat;

/// <summary>This folder's systems that live for the whole run. <see cref="KernelSystems"/> says when the list starts.</summary>
internal static class HeatSystems
{
    public static void Add(SceneObject kernel)
    {
        kernel.Add<HeatingSystem>();
        kernel.Add<HeatableSystem>();
        kernel.Add<TemperatureSystem>();
        kernel.Add<GlossySystem>();
        kernel.Add<SlowDownProcessSystem>();
        kernel.Add<SkewerSystem>();
    }
}
