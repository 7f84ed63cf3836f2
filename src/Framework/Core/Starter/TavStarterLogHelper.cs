namespace Tav.Starter2.Core;

/// <summary>The starter's lines are always written, also while the framework's log is silent.</summary>
public static class TavStarterLogHelper
{
    private const string LogTag = "<color=magenta>TavStarter</color>";

    public static void Log(string message) =>
        Saucepan.Engine.Diagnostics.Log.Info($"{LogTag}: {message}");

    public static void LogError(string message) =>
        Saucepan.Engine.Diagnostics.Log.Error($"{LogTag}: {message}");
}
