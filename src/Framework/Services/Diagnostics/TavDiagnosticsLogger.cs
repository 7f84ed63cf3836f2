/*
 * Writes the module's messages through one shared ModuleLogger under TavDiagnostics.ModuleKey, so
 * callers pass only the text.
 */
using Tav.Base;

namespace Tav.Diagnostics;

internal static class TavDiagnosticsLogger
{
    private static readonly ModuleLogger logger = new("red");

    public static void Log(string message) => logger.Log(TavDiagnostics.ModuleKey, message);

    public static void LogError(string message) =>
        logger.LogError(TavDiagnostics.ModuleKey, message);
}
