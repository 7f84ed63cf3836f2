using System.ComponentModel;
using System.Diagnostics;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Desktop;

/// <summary>Starts the system's opener with the address as one argument. Raylib's OpenURL would go through a shell.</summary>
public static class SystemBrowser
{
    /// <param name="onFailure">Nothing on this computer shows it. Comes on any thread, and may take a moment.</param>
    public static void Open(Uri address, Action onFailure)
    {
        var start = OperatingSystem.IsWindows()
            ? new ProcessStartInfo(address.AbsoluteUri) { UseShellExecute = true }
            : new(OperatingSystem.IsMacOS() ? "open" : "xdg-open", [address.AbsoluteUri]);
        try
        {
            var opener = Process.Start(start);
            // On Windows this may be the browser itself, whose exit code says nothing.
            if (opener != null && !OperatingSystem.IsWindows())
                _ = Follow(opener, address, onFailure);
        }
        catch (Win32Exception fault)
        {
            Fail(address, fault.Message, onFailure);
        }
    }

    private static async Task Follow(Process opener, Uri address, Action onFailure)
    {
        using (opener)
        {
            await opener.WaitForExitAsync().ConfigureAwait(false);
            if (opener.ExitCode != 0)
                Fail(
                    address,
                    $"{opener.StartInfo.FileName} ended with {opener.ExitCode}",
                    onFailure
                );
        }
    }

    private static void Fail(Uri address, string reason, Action onFailure)
    {
        Log.Warning($"No browser opens {address.AbsoluteUri}: {reason}");
        onFailure();
    }
}
