/*
 * Hands each launch to the desktop helper and passes its answer on as one of two events, success
 * or failure.
 */
namespace Tav.MyCenter.RuntimeUtils.AppLauncher;

/// <summary>Starts another program of the maker's.</summary>
public sealed class TavMyCenterUtils_AppLauncher
{
    private readonly TavMyCenterUtils_AppLauncherHelper helper = new();

    public TavMyCenterUtils_AppLauncher()
    {
        // The lambda reads the event when the answer comes, so listeners added after construction
        // are reached.
        helper.OnLaunchAppSuccess += () => OnLaunchAppSuccess?.Invoke();
        helper.OnLaunchAppFailed += () => OnLaunchAppFailed?.Invoke();
    }

    public event Action? OnLaunchAppSuccess;

    public event Action? OnLaunchAppFailed;

    /// <summary>Answers later, never inside the call.</summary>
    public void LaunchApp(string appIdentifier) => helper.LaunchApp(appIdentifier);
}
