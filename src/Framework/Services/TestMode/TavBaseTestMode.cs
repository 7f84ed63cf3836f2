using System.Collections;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>The developers' mode for test devices. It chooses the backend's tier and can force its region.</summary>
public sealed class TavBaseTestMode : Behaviour
{
    private const string Tag = "<color=yellow>TavBaseTestMode</color>";
    private const double PermissionSeconds = 6;

    private static readonly PerWorld<TavBaseTestMode?> instance = new();

    private TavBaseTestModeDataManager? dataManager;
    private TavBaseTestModeControls? controls;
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

    public bool IsEnabled => IsAllowed && IsStoredOn;

    public bool IsAllowed => permissionStatus == PermissionStatus.Allowed;

    /// <summary>As stored, whether or not the mode is enabled now.</summary>
    public TavBaseTestModeTierType TierType => dataManager?.Data.TestModeTierType ?? default;

    /// <inheritdoc cref="TierType"/>
    public TavBaseTestModeForcedRegion ForcedRegion =>
        dataManager?.Data.TestModeForcedRegion ?? default;

    private bool IsStoredOn => dataManager!.Data.IsTestModeEnabled;

    public void Initialize()
    {
        TavLogger.Log(Tag, "Initializing!");
        dataManager = new();
        if (IsStoredOn)
        {
            permissionStatus = PermissionStatus.Allowed;
            ShowControls();
        }
        else
            StartRoutine(RequestPermission());
        TavTestModeConnector.OnExternalTestModeTriggered += HandleOnExternalTestModeTriggered;
        TavTestModeConnector.FetchExternalTestModeEvent();
        World.Paused += HandleOnPaused;
        OnTestModeToggled?.Invoke(IsStoredOn);
    }

    private IEnumerator RequestPermission()
    {
        var settings = TavBase.Instance.RuntimeCoreData.baseInformationData;
        if (settings.TestModeUrl.Length == 0 || settings.TestModePhrase.Length == 0)
        {
            permissionStatus = PermissionStatus.Disallowed;
            yield break;
        }
        TavLogger.Log(Tag, "Starting permission request.");
        using var transfer = World.Transfers.Start(
            new(settings.TestModeUrl + World.Options.Calendar().Ticks)
        );
        var lastFrame = World.Clock.Frame + Clock.FramesIn(PermissionSeconds);
        yield return Wait.Until(() => transfer.State.IsDone || World.Clock.Frame > lastFrame);
        var answer = transfer.State;
        if (!answer.IsDone)
            TavLogger.Log(Tag, "Permission request timed out.");
        else if (answer.Error != null)
            TavLogger.Log(Tag, "Permission request failed.");
        HandleOnPermission(
            answer is { IsDone: true, Error: null } && answer.ReadText() == settings.TestModePhrase
        );
    }

    private void HandleOnPermission(bool isAllowed)
    {
        TavLogger.Log(Tag, "Permission request completed.");
        permissionStatus = isAllowed ? PermissionStatus.Allowed : PermissionStatus.Disallowed;
        if (!isAllowed)
            return;
        TavLogger.Log(Tag, "Enabling controls.");
        ShowControls();
    }

    private void ShowControls()
    {
        // Made at the first need, so that a child's start doesn't pay for it.
        controls ??= LoadControls();
        controls?.EnableControls(dataManager!.IsForcedModeOn());
        controls?.DisplayTestMode(dataManager!.Data);
    }

    private TavBaseTestModeControls? LoadControls()
    {
        if (PersistentObject.TryFrom(nameof(TavBaseTestModeControls)) is not { } copy)
            return null;
        copy.SetParent(SceneObject, keepWorldPose: false);
        var bar = copy.Get<TavBaseTestModeControls>()!;
        bar.OnClickTestModeToggle += Toggle;
        bar.OnClickTestModeCloseButton += Hide;
        bar.OnTierSelected += HandleOnTierSelected;
        bar.OnForcedRegionSelected += HandleOnForcedRegionSelected;
        bar.Initialize();
        return bar;
    }

    private void HandleOnPaused(bool isPaused)
    {
        if (!isPaused)
            TavTestModeConnector.FetchExternalTestModeEvent();
    }

    private void HandleOnExternalTestModeTriggered(string action)
    {
        dataManager!.SetIsEnabled(true);
        ShowControls();
        OnTestModeToggled?.Invoke(true);
    }

    private void Toggle()
    {
        TavLogger.Log(Tag, "Toggled!");
        dataManager!.SetIsEnabled(!IsStoredOn);
        controls!.DisplayTestMode(dataManager.Data);
        OnTestModeToggled?.Invoke(IsStoredOn);
    }

    private void Hide()
    {
        TavLogger.Log(Tag, "Closing controls.");
        controls!.DisableControls(immediately: false);
        OnTestModeHidden?.Invoke();
    }

    private void HandleOnTierSelected(TavBaseTestModeTierType tier)
    {
        TavLogger.Log(Tag, $"Selecting Tier {tier}.");
        controls!.DisableControls(immediately: false);
        var region =
            tier == TavBaseTestModeTierType.Production
                ? TavBaseTestModeForcedRegion.None
                : ForcedRegion;
        TavBaseTestModePopups.AnnounceTier(tier, () => SaveAndQuit(tier, region));
    }

    private void HandleOnForcedRegionSelected(TavBaseTestModeForcedRegion region)
    {
        TavLogger.Log(Tag, $"Selecting Forced Region: {region}");
        controls!.DisableControls(immediately: false);
        if (region == TavBaseTestModeForcedRegion.None)
            TavBaseTestModePopups.AnnounceOwnRegion(TierType, () => SaveAndQuit(TierType, region));
        else
            TavBaseTestModePopups.AskForTier(region, tier => SaveAndQuit(tier, region));
    }

    private void SaveAndQuit(TavBaseTestModeTierType tier, TavBaseTestModeForcedRegion region)
    {
        dataManager!.SetTierType(tier);
        dataManager.SetForcedRegion(region);
        World.RequestQuit();
    }
}
