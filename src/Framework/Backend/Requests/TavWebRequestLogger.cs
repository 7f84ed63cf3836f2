/*
 * Wraps the tag in teal and an error's message in red markup before passing both to TavLogger.
 */
using Tav.Base;

namespace Tav.WebRequest.Core;

public static class TavWebRequestLogger
{
    public static void Log(string tag, string message) =>
        TavLogger.Log($"<color=teal>{tag}</color>", message);

    public static void LogError(string tag, string message) =>
        TavLogger.LogError($"<color=teal>{tag}</color>", $"<color=red>{message}</color>");
}
