/*
 * Keeps one overlay object per world together with the set of names that hold it. ShowPopup
 * creates the object or activates the existing one, then adds the name; ClosePopup removes the
 * name and destroys the object once the set is empty.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Tav.Base;

/// <summary>One loading overlay for all who need one. Each holds it under a name; it goes with the last of them.</summary>
public static class TavLoadingPopup
{
    public const string TavLoadingPopupResourcePath = "TavLoadingPopup";

    private const string ClassName = nameof(TavLoadingPopup);

    private static readonly PerWorld<SceneObject?> loadingPopup = new();
    private static readonly PerWorld<HashSet<string>> currentAccessPointList = new(() => []);

    public static bool IsShowing => loadingPopup.Value != null;

    /// <summary>Only the first holder decides about the background.</summary>
    public static void ShowPopup(string accessPoint, bool isBackgroundEnabled = true)
    {
        if (loadingPopup.Value.OrNull() is { } shown)
            shown.SetActive(true);
        else
            SetupPopup(isBackgroundEnabled);
        // A set counts a name once: after two calls with the same name, a single ClosePopup
        // releases it.
        currentAccessPointList.Value.Add(accessPoint);
    }

    public static void ClosePopup(string accessPoint)
    {
        // An unknown name is only logged. The check for an empty set follows all the same.
        RemoveAccessPoint(accessPoint);
        if (currentAccessPointList.Value.Count == 0)
            Dispose();
    }

    private static void SetupPopup(bool isBackgroundEnabled)
    {
        loadingPopup.Value = PersistentObject.From(TavLoadingPopupResourcePath);
        loadingPopup.Value.Get<TavLoadingPopupController>()!.ConfigurePopup(isBackgroundEnabled);
    }

    private static void RemoveAccessPoint(string accessPoint)
    {
        if (!currentAccessPointList.Value.Remove(accessPoint))
            TavLogger.LogError(
                ClassName,
                $"Can't close popup as access point {accessPoint} is not in the list"
            );
    }

    private static void Dispose()
    {
        loadingPopup.Value.OrNull()?.DestroyNow();
        loadingPopup.Value = null;
    }
}
