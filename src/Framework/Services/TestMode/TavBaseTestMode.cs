using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>The developers' mode for test devices. It chooses the backend's tier and can force its region.</summary>
public sealed class TavBaseTestMode : Behaviour
{
    private const string Tag = "<color=yellow>TavBaseTestMode</color>";

    private static readonly PerWorld<TavBaseTestMode?> instance = new();

    private TavBaseTestModeDataManager? dataManager;
    private PermissionStatus permissionStatus;

    public enum PermissionStatus
    {
        Pending,
        Allowed,
        Disallowed,
    }

    public static TavBaseTestMode Instance =>
        instance.Value ??= PersistentObject.With<TavBaseTestMode>();

    /// <summary>Told at the end of the initialisation, and whenever the mode is switched.</summary>
    public event Action<bool>? OnTestModeToggled;

    /// <summary>The bar of the mode was closed.</summary>
    public event Action? OnTestModeHidden;

    public bool IsEnabled => IsAllowed && dataManager!.Data.IsTestModeEnabled;

    public bool IsAllowed => permissionStatus == PermissionStatus.Allowed;

    /// <summary>As stored, whether or not the mode is enabled now.</summary>
    public TavBaseTestModeTierType TierType => dataManager?.Data.TestModeTierType ?? default;

    /// <inheritdoc cref="TierType"/>
    public TavBaseTestModeForcedRegion ForcedRegion =>
        dataManager?.Data.TestModeForcedRegion ?? default;

    public void Initialize()
    {
        TavLogger.Log(Tag, "Initializing!");
        dataManager = new();
        var isStoredOn = dataManager.Data.IsTestModeEnabled;
        permissionStatus = isStoredOn ? PermissionStatus.Allowed : PermissionStatus.Disallowed;
        OnTestModeToggled?.Invoke(isStoredOn);
    }

    public void Toggle(bool enabled)
    {
        dataManager!.SetIsEnabled(enabled);
        OnTestModeToggled?.Invoke(enabled);
    }

    public void Hide() => OnTestModeHidden?.Invoke();
}
