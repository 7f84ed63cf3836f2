using Saucepan.Engine.Ticks;
using Tav.Base;
using Tav.Base.ParentsLock;
using static Tav.CrossPromotion3.TavCrossPromotion3;

namespace Tav.CrossPromotion3;

/// <summary>What the module asks of the device: which apps it lacks, and to open a store page behind the gate.</summary>
public sealed class CP3PlatformHelperManager
{
    private const string Tag = nameof(CP3PlatformHelperManager);

    private static readonly PerWorld<CP3PlatformHelperManager> instance = new(() => new());

    private IPlatformHelper platformHelper = null!;

    public event Action? OnParentsLockOpened;

    public event Action? OnParentsLockClosed;

    public static CP3PlatformHelperManager Instance => instance.Value;

    public void Initialize() =>
        platformHelper = Phone.Current?.Store is { } store
            ? new CP3AndroidPlatformHelper(store)
            : new CP3GenericPlatformHelper();

    public List<string> QueryBundleIDsNotOnDevice(string[] bundleIds)
    {
        CP3Logger.Log(Tag, GetCollectionString("Bundle IDs on device to check:", bundleIds));
        var notInstalled = platformHelper.QueryBundleIDsNotOnDevice(bundleIds);
        CP3Logger.Log(
            Tag,
            GetCollectionString("Bundle IDs not installed on device:", notInstalled)
        );
        return notInstalled;
    }

    /// <summary>Does nothing while a module is on screen, and that includes this gate.</summary>
    /// <param name="onOutcome">Hears whether the gate was passed.</param>
    public void OpenAppStore(string storeUrl, Action<bool> onOutcome)
    {
        if (TavBase.IsOnScreen)
            return;
        OnParentsLockOpened?.Invoke();
        TavParentsLockManager.Show(passed =>
        {
            onOutcome(passed);
            OnParentsLockClosed?.Invoke();
            if (!passed)
                return;
            World.Current.Opener.Open(CP3AnalyticsHelper.TryToAppendIDFA(storeUrl));
            TavParentsLockManager.ForceClose();
        });
    }

    private static string GetCollectionString(string header, IEnumerable<string> items) =>
        header + "\n" + string.Concat(items.Select(static (item, i) => $"{i + 1}. {item}\n"));
}
