using System.Runtime.CompilerServices;
using Saucepan.Engine.Ticks;

namespace Tav.Base.ParentsLock;

/// <summary>How a request to the gate ended.</summary>
/// <param name="ParentLockType">The template that was shown, or "IsKilled".</param>
public sealed record TavParentsLockStatus(
    string? AccessPoint,
    string ParentLockType,
    bool IsPassed
);

public static class TavParentsLockAPIVersion
{
    public const string APIVersion = "1";
}

/// <summary>The gate that only grown-ups get through. Every request has exactly one outcome.</summary>
public sealed class TavParentsLockManager
{
    internal static readonly ModuleLogger TavParentsLockLogger = new("cobalt");

    private const string Tag = nameof(TavParentsLockManager);

    private static readonly PerWorld<TavParentsLockManager> instance = new(() => new());

    private readonly TavParentsLockDataManager dataManager = new();
    private readonly TavParentsLockController parentsLockController = new();
    private bool isInitialized;

    public static event Action OnParentsLockOpen
    {
        add => Controller.OnParentsLockOpen += value;
        remove => Controller.OnParentsLockOpen -= value;
    }

    /// <summary>A panel is gone; tells whether it was passed.</summary>
    public static event Action<bool> OnParentsLockDestroy
    {
        add => Controller.OnParentsLockDestroy += value;
        remove => Controller.OnParentsLockDestroy -= value;
    }

    public static TavParentsLockManager Instance => instance.Value;

    public static bool IsInitialized => Instance.isInitialized;

    /// <summary>Still true while the outcome is being reported.</summary>
    public static bool IsActiveAndVisible => Controller.IsActiveAndVisible;

    /// <summary>Called when a panel's opening animation ends.</summary>
    public static Action? OnParentsLockPanelScaleFinished
    {
        get => Controller.OnParentsLockPanelScaleFinished;
        set => Controller.OnParentsLockPanelScaleFinished = value;
    }

    private static TavParentsLockController Controller => Instance.parentsLockController;

    /// <summary>With the configuration's kill switch on, it passes before this returns.</summary>
    [OverloadResolutionPriority(1)]
    public static void Show(Action<bool>? callback, string? accessPoint = null) =>
        Show(Wrap(callback), accessPoint);

    public static void Show(Action<TavParentsLockStatus>? callback, string? accessPoint = null) =>
        Controller.Show(
            Instance.dataManager.GenerateShowData(accessPoint, forceShow: false),
            callback
        );

    /// <summary>Ignores the kill switch.</summary>
    [OverloadResolutionPriority(1)]
    public static void ForceShow(Action<bool>? callback, string? accessPoint = null) =>
        ForceShow(Wrap(callback), accessPoint);

    public static void ForceShow(
        Action<TavParentsLockStatus>? callback,
        string? accessPoint = null
    ) =>
        Controller.Show(
            Instance.dataManager.GenerateShowData(accessPoint, forceShow: true),
            callback
        );

    /// <summary>The open panel reports "not passed", unless it has reported already.</summary>
    public static void ForceClose() => Controller.ForceClose();

    public void Initialize()
    {
        TavParentsLockLogger.Log(Tag, "Trying to initialize");
        if (isInitialized)
        {
            TavParentsLockLogger.Log(Tag, "Already initialized. Skipping.");
            return;
        }
        instance.Value = this;
        TavBase.Instance.RuntimeCoreData.parentsLockInformationData.apiVersion =
            TavParentsLockAPIVersion.APIVersion;
        dataManager.OnDataStatusChanged += HandleOnDataStatusChanged;
        dataManager.Initialize();
        isInitialized = true;
    }

    private static Action<TavParentsLockStatus> Wrap(Action<bool>? callback) =>
        status => callback?.Invoke(status.IsPassed);

    private void HandleOnDataStatusChanged(TavParentsLockDataStatus status)
    {
        TavParentsLockLogger.Log(Tag, $"Data Status: {status}");
        if (status == TavParentsLockDataStatus.Received)
            TavBase.Instance.RuntimeCoreData.parentsLockInformationData.cmsDataVersion = dataManager
                .Data
                .cmsDataVersion;
    }
}
