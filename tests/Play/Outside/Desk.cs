using System.Diagnostics;

namespace Saucepan.Play.Outside;

/// <summary>A virtual screen of 1920x1080 at 150 % with a window manager, and a hand on its mouse and keyboard.</summary>
public sealed class Desk : IDisposable
{
    /// <summary>For anything to happen. Generous, because the machine may be busy; nothing waits for it to pass.</summary>
    public static readonly TimeSpan Limit = TimeSpan.FromMinutes(3);

    private readonly TemporaryFolder home = new();
    private readonly Process server;
    private readonly Process windowManager;

    public Desk()
    {
        // The server picks a free display and prints its number when it is ready.
        server = Start("Xvfb", "-displayfd 1 -screen 0 1920x1080x24 -noreset -nolisten tcp");
        Display = ":" + server.StandardOutput.ReadLineAsync().WaitAsync(Limit).Result;
        Run("xprop", "-root -f RESOURCE_MANAGER 8s -set RESOURCE_MANAGER Xft.dpi:144");
        windowManager = Start("openbox", "--sm-disable --startup \"echo ready\"");
        windowManager.StandardOutput.ReadLineAsync().WaitAsync(Limit).Wait();
    }

    public string Display { get; } = "";

    public static void WaitUntil(Func<bool> condition, Func<string> complaint)
    {
        var began = Stopwatch.StartNew();
        while (!condition())
        {
            if (began.Elapsed > Limit)
                Assert.Fail(complaint());
            Thread.Sleep(50);
        }
    }

    /// <summary>Runs a tool to its end and returns what it printed.</summary>
    public string Run(string tool, string arguments)
    {
        using var process = Start(tool, arguments);
        return process.StandardOutput.ReadToEndAsync().WaitAsync(Limit).Result.Trim();
    }

    public void Dispose()
    {
        // Asked, not killed, so that the server removes its socket.
        foreach (var process in (Process[])[windowManager, server])
        {
            Run("sh", $"-c \"kill {process.Id}\"");
            if (!process.WaitForExit(TimeSpan.FromSeconds(10)))
                process.Kill();
            process.Dispose();
        }
        home.Dispose();
    }

    private Process Start(string tool, string arguments)
    {
        var process = Process.Start(
            new ProcessStartInfo(tool, arguments)
            {
                Environment =
                {
                    ["DISPLAY"] = Display,
                    ["HOME"] = home.Path,
                    ["XDG_CONFIG_HOME"] = home.Path,
                },
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            }
        )!;
        process.BeginErrorReadLine();
        return process;
    }
}
