using System.ComponentModel;
using System.Diagnostics;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Desktop;

/// <summary>Starts the system's opener with the address as one argument. Raylib's OpenURL would go through a shell.</summary>
public static class SystemBrowser
{
    public static void Open(Uri address)
    {
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
            : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]);
        try
        {
            Process.Start(start)?.Dispose();
        }
        catch (Win32Exception fault)
        {
            Log.Warning($"No browser opens {address.AbsoluteUri}: {fault.Message}");
        }
    }
}
