using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Foundation;

/// <summary>This folder's systems that live for the whole run. <see cref="KernelSystems"/> says when each list starts.</summary>
internal static class FoundationSystems
{
    public static void Add(SceneObject kernel)
    {
        kernel.Add<QualitySettingsSystem>();
        kernel.Add<PlatformDependentSystem>();
    }
}
