/*
 * Starts the updater as a module, and holds its API version, changelog path and analytics names.
 */
using Tav.Base.Data;

namespace Tav.Base;

/// <summary>Brings the updater up as a module.</summary>
public sealed class TavUpdaterProxy() : ScreenlessModuleProxy("TavUpdater")
{
    public override void Initialize()
    {
        // Returns before the base call too, so base.Initialize runs only when this proxy has set
        // the updater up; a repeated call changes nothing.
        if (TavUpdater.IsInitialized)
            return;
        PersistentObject.With<TavUpdater>().Initialize();
        base.Initialize();
    }
}

public sealed class TavUpdaterModuleVersionInformation : IModuleVersionInformation
{
    public Type TargetModuleInformationType => typeof(UpdaterInformationData);

    public string ChangelogPath => "Assets/TavUpdater/changelog.txt";
}

public static class TavUpdaterConstants
{
    public const string ApiVersion = "2";
    public const string EventSeen = "UpdatePopup_Seen";
    public const string EventTap = "UpdatePopup_Tap";
    public const string EventTapButtonParam = "Button";
}
