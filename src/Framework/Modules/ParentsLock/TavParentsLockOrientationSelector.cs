using Saucepan.Engine.Objects;
using Tav.Base.ParentsLock.Core;

namespace Tav.Base.ParentsLock;

/// <summary>On a gate's root: its panels for a wide and for a tall window.</summary>
public sealed class TavParentsLockOrientationSelector : Behaviour
{
    [Persistent]
    public TavParentsLockBase LandscapeParentsLock { get; set; } = null!;

    [Persistent]
    public TavParentsLockBase PortraitParentsLock { get; set; } = null!;

    /// <summary>Both are inactive afterwards: the chosen one activates itself when it is shown.</summary>
    public TavParentsLockBase SelectPanel()
    {
        LandscapeParentsLock.SceneObject.SetActive(false);
        PortraitParentsLock.SceneObject.SetActive(false);
        return TavBaseOrientationController.IsLandscape
            ? LandscapeParentsLock
            : PortraitParentsLock;
    }
}
