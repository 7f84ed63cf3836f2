using System.ComponentModel;
using System.Diagnostics;
using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Tav.MyCenter.RuntimeUtils.AppLauncher;

/// <summary>
/// The desktop's way to start a program. An identifier only picks a row of the configuration's table; it never becomes a
/// command or an argument.
/// </summary>
public sealed class TavMyCenterUtils_AppLauncherHelper
{
    private const string CLASS_NAME = nameof(TavMyCenterUtils_AppLauncherHelper);

    public event Action? OnLaunchAppSuccess;

    public event Action? OnLaunchAppFailed;

    /// <summary>Answers later, never inside the call.</summary>
    public void LaunchApp(string appIdentifier)
    {
        TavLogger.Log(CLASS_NAME, "Launching App: " + appIdentifier);
        var hasStarted = TryStart(appIdentifier);
        World.Current.Queue.Post(() =>
        {
            TavLogger.Log(CLASS_NAME, hasStarted ? "OnLaunchAppSuccess" : "OnLaunchAppFailed");
            (hasStarted ? OnLaunchAppSuccess : OnLaunchAppFailed)?.Invoke();
        });
    }

    private static bool TryStart(string appIdentifier)
    {
        var programs = TavBase.Instance.RuntimeCoreData.myCenterInformationData.launchablePrograms;
        if (programs.GetValueOrDefault(appIdentifier) is not { Length: > 0 } program)
            return false;
        try
        {
            Process.Start(program).Dispose();
            return true;
        }
        catch (Win32Exception fault)
        {
            TavLogger.Log(CLASS_NAME, fault.Message);
            return false;
        }
    }
}
