using Saucepan.Engine.Objects;
using Saucepan.Game.Fluids.Stirring;
using Saucepan.Game.Fluids.Water;

namespace Saucepan.Game.Fluids;

/// <summary>This folder's systems that live for the whole run. <see cref="KernelSystems"/> says when the list starts.</summary>
internal static class FluidSystems
{
    public static void Add(SceneObject kernel)
    {
        kernel.Add<WaterSystem>();
        kernel.Add<PotWaterSystem>();
        kernel.Add<HotFluidParticleSystem>();
        kernel.Add<BuoyancySystem>();
        kernel.Add<SteamPanSystem>();
        kernel.Add<FluidStirringSystem>();
        kernel.Add<DryStirringSystem>();
    }
}
