using System.Runtime.InteropServices;

namespace Saucepan.App;

/// <summary>
/// On Windows a program has either a console of its own, which would stand beside the game as a black window, or none.
/// The game has none, and writes to the one that it was started from.
/// </summary>
internal static partial class WindowsConsole
{
    private const int ParentProcess = -1;
    private const int UnknownFile = 0;

    private static readonly int[] Outputs = [-11, -12];

    /// <summary>Before anything is written.</summary>
    public static void Join()
    {
        if (!OperatingSystem.IsWindows())
            return;
        var before = Array.ConvertAll(Outputs, GetStdHandle);
        AttachConsole(ParentProcess);
        // What leads into a file stays so.
        for (var i = 0; i < Outputs.Length; i++)
            if (GetFileType(before[i]) != UnknownFile)
                SetStdHandle(Outputs[i], before[i]);
    }

    [LibraryImport("kernel32.dll")]
    private static partial int AttachConsole(int process);

    [LibraryImport("kernel32.dll")]
    private static partial nint GetStdHandle(int kind);

    [LibraryImport("kernel32.dll")]
    private static partial int SetStdHandle(int kind, nint handle);

    [LibraryImport("kernel32.dll")]
    private static partial int GetFileType(nint handle);
}
