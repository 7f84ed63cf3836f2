using System.Runtime.InteropServices;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Desktop;

/// <summary>Says why the game can't start or go on.</summary>
public static partial class FatalError
{
    private const uint ErrorIcon = 0x10;

    public static void Tell(string sentence)
    {
        Log.Error(sentence);
        // After a double click on Windows there is no terminal to read it in.
        if (OperatingSystem.IsWindows() && Console.OpenStandardError() == Stream.Null)
            ShowMessage(0, sentence, "Saucepan", ErrorIcon);
    }

    [LibraryImport(
        "user32.dll",
        EntryPoint = "MessageBoxW",
        StringMarshalling = StringMarshalling.Utf16
    )]
    private static partial int ShowMessage(nint owner, string text, string title, uint kind);
}
