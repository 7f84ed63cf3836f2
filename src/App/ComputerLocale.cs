using System.Runtime.InteropServices;

namespace Saucepan.App;

/// <summary>
/// Which language the computer speaks. The runtime doesn't know: it is told to format everything the same way
/// everywhere.
/// </summary>
internal static unsafe partial class ComputerLocale
{
    private const int MaxLength = 85;

    /// <summary>Like "de_DE"; empty when nobody says.</summary>
    public static string Find()
    {
        if (OperatingSystem.IsWindows())
        {
            var name = stackalloc char[MaxLength];
            return GetUserDefaultLocaleName(name, MaxLength) > 0
                ? new string(name).Replace('-', '_')
                : "";
        }
        foreach (var variable in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(variable) is { Length: > 0 } value)
                return value.Split('.', '@')[0];
        return "";
    }

    [LibraryImport("kernel32.dll")]
    private static partial int GetUserDefaultLocaleName(char* name, int length);
}
