using System.Diagnostics;

namespace Saucepan.Play.Wandering;

/// <summary>The program of the plays, started once more.</summary>
internal sealed class OtherProcess(params string[] arguments) : IDisposable
{
    private readonly Process process = Process.Start(
        new ProcessStartInfo("dotnet", [typeof(OtherProcess).Assembly.Location, .. arguments])
        {
            // Or each kill would leave the debugger's pipes among the temporary files.
            Environment = { ["DOTNET_EnableDiagnostics"] = "0" },
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
        }
    )!;

    /// <summary>What it prints; after a kill, to the last line that it finished.</summary>
    public StreamReader Output => process.StandardOutput;

    /// <summary>With no warning: SIGKILL.</summary>
    public void Kill()
    {
        process.Kill();
        process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        process.Dispose();
    }
}
