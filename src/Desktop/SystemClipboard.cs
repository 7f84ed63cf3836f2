using Raylib_cs;

namespace Saucepan.Desktop;

/// <summary>Works while the window is open.</summary>
public static class SystemClipboard
{
    public static void Copy(string text) => Raylib.SetClipboardText(text);
}
