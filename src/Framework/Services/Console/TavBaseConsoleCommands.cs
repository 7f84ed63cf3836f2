/*
 * Registers the framework's own commands with TavConsole.Commands, once per world. Initialize
 * creates the one instance, and its constructor does all the registering; the actions wait until
 * their name is typed. They only forward to other classes, which log, copy, share, clear or change
 * the orientation.
 */
using Saucepan.Engine.Ticks;
using Tav.Base.Core;

namespace Tav.Base;

/// <summary>The framework's commands for the developers' console.</summary>
public sealed class TavBaseConsoleCommands
{
    /// <summary>
    /// Only marks that this world's commands are registered; nothing else is read from it.
    /// </summary>
    private static readonly PerWorld<TavBaseConsoleCommands?> instance = new();

    private TavBaseConsoleCommands()
    {
        TavLogger.Log(nameof(TavBaseConsoleCommands), "Initializing!");
        var commands = TavConsole.Commands;
        // The lambda builds its text when the command runs, so it reports the module of that
        // moment and not the one at registration.
        commands.Register(
            "LogCurrentModuleOnScreen",
            "Logs The Current Module On Screen",
            () => TavLogger.Log("TavBase IsOnScreen = " + TavBase.LogCurrentModuleOnScreen())
        );
        commands.Register(
            "CopyBackendDataRequestUrlToClipboard",
            "Copy Backend Data Request Url To Clipboard",
            () =>
                World.Current.CopyToClipboard(
                    TavBaseDataFetcherUrlManager.GetCachedFirstSucceedRequestUrl()
                )
        );
        commands.Register(
            "ShareReceivedBackendData",
            "Share Received Backend Data",
            TavBaseDebuggingUtilities.ShareCmsBackendData
        );
        commands.Register(
            "ClearCachedFirstSucceedRequestUrl",
            "Clear Cached First Succeed Request Url",
            TavBaseDataFetcherUrlManager.ClearCachedFirstSucceedRequestUrl
        );
        // Here too the lambda delays the call, so SwitchTo looks up the orientation controller
        // only when the command is used.
        commands.Register(
            "SwitchToPortraitMode",
            "Switch To Portrait",
            () => SwitchTo(TavBaseOrientationType.Portrait)
        );
        commands.Register(
            "SwitchToLandscapeMode",
            "Switch To Landscape",
            () => SwitchTo(TavBaseOrientationType.Landscape)
        );
        commands.Register(
            "ShareLogs",
            "Share all logs",
            TavBaseDebuggingUtilities.ShareConsoleLogs
        );
    }

    /// <summary>
    /// Later calls in the same world find the instance and register nothing.
    /// </summary>
    public static void Initialize() => instance.Value ??= new();

    private static void SwitchTo(TavBaseOrientationType orientation) =>
        TavBaseOrientationController.Instance.ChangeOrientation(orientation);
}
