/*
 * Compares each added entity's list of platforms with the one the game runs on, and deactivates
 * the object if it is missing there. Nothing here activates an object again.
 */
using Saucepan.Engine.Objects;

namespace Saucepan.Game.Foundation.DeviceTiers;

public enum RuntimePlatform
{
    Linux,
    MacOS,
    Windows,
}

/// <summary>The object is for these platforms only.</summary>
public sealed class PlatformDependentComponent : ComponentBehaviour
{
    /// <summary>
    /// An object whose list is left empty is put to sleep on every platform.
    /// </summary>
    [Persistent]
    public List<RuntimePlatform> ActivePlatforms = [];
}

/// <summary>Puts objects to sleep that are meant for other platforms.</summary>
public sealed class PlatformDependentSystem : SystemBehaviour
{
    /// <summary>
    /// Found out once for the whole run. Whatever is neither Windows nor macOS counts as Linux.
    /// </summary>
    private static readonly RuntimePlatform Own =
        OperatingSystem.IsWindows() ? RuntimePlatform.Windows
        : OperatingSystem.IsMacOS() ? RuntimePlatform.MacOS
        : RuntimePlatform.Linux;

    private Group dependents = null!;

    protected override void OnInitialize() =>
        dependents = CreateGroup(typeof(PlatformDependentComponent));

    protected override void OnEnable() =>
        dependents
            .OnAdd()
            .Select(static entity => entity.Require<PlatformDependentComponent>())
            .Where(static dependent => !dependent.ActivePlatforms.Contains(Own))
            .Subscribe(static dependent => dependent.SceneObject.SetActive(false))
            .AddTo(Disposer);
}
