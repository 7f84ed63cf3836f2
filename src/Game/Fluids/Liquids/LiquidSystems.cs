using Saucepan.Engine.Objects;

namespace Saucepan.Game.Fluids.Liquids;

/// <summary>This folder's systems that live for the whole run. <see cref="KernelSystems"/> says when the list starts.</summary>
internal static class LiquidSystems
{
    public static void Add(SceneObject kernel)
    {
        kernel.Add<LiquidSystem>();
        kernel.Add<LiquidColorSystem>();
    }
}
