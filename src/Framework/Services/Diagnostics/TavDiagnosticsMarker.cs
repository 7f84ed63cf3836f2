/*
 * Carries the wish to record across a restart. The file's presence is what counts, not its
 * content: TryWrite creates it before the quit, Exists is read at startup, and Delete removes it
 * when recording ends. A flag in the iOS settings counts as well.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;
using Tav.Base;

namespace Tav.Diagnostics;

/// <summary>The file in the data folder that makes every start record its log.</summary>
internal static class TavDiagnosticsMarker
{
    private const string FileName = "diagnose.tav";
    private const string IOSSettingsFlag = "TavDiagnosticsEnabledStartup";

    /// <summary>
    /// File.Exists is false for a null path, so without a data folder the flag alone decides.
    /// </summary>
    public static bool Exists =>
        File.Exists(FilePath) || TavBaseIOSSettings.GetBoolValue(IOSSettingsFlag);

    private static string? FilePath =>
        World.Current.Options.DataFolder is { } data ? Path.Combine(data, FileName) : null;

    public static bool TryWrite() =>
        Try(
            "written",
            () => SafeFile.Write(FilePath ?? throw new IOException("There is no data folder."), [0])
        );

    public static void Delete()
    {
        if (File.Exists(FilePath))
            Try("deleted", () => File.Delete(FilePath));
        // Reached even if the file could not be deleted, since Try turns a file fault into false.
        TavBaseIOSSettings.SetBoolValue(IOSSettingsFlag, false);
    }

    private static bool Try(string verb, Action change)
    {
        try
        {
            change();
            return true;
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault))
        {
            // Not the framework's logger, which is silent while nothing records.
            Log.Error($"{TavDiagnostics.ModuleKey}: {FileName} can't be {verb}: {fault.Message}");
            return false;
        }
    }
}
