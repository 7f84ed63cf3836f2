using System.Diagnostics;
using Saucepan.Engine.Diagnostics;

namespace Saucepan.Play.Outside;

/// <summary>The real program in a process of its own, started by a user with this home folder.</summary>
internal sealed class RunningProgram : IDisposable
{
    private readonly Process process;
    private readonly Task<string> output;
    private readonly Task<string> errors;
    private readonly string logFile;

    /// <param name="variables">Of the environment, like "DISPLAY=:1".</param>
    public RunningProgram(string home, string[] variables, params string[] arguments)
        : this(
            home,
            DataFolder(home),
            variables,
            ["dotnet", Path.Combine(AppContext.BaseDirectory, "saucepan.dll"), .. arguments]
        ) { }

    /// <param name="data">Where the program in the command line keeps its files.</param>
    public RunningProgram(string home, string data, string[] variables, string[] commandLine)
    {
        logFile = Path.Combine(data, LogFile.Name);
        var start = new ProcessStartInfo(commandLine[0], commandLine[1..])
        {
            WorkingDirectory = home,
            Environment = { ["HOME"] = home, ["XDG_DATA_HOME"] = "" },
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        foreach (var pair in variables.Select(variable => variable.Split('=', 2)))
            start.Environment[pair[0]] = pair[1];
        process = Process.Start(start)!;
        output = process.StandardOutput.ReadToEndAsync();
        errors = process.StandardError.ReadToEndAsync();
    }

    public static string DataFolder(string home) => Path.Combine(home, ".local/share/Saucepan");

    /// <summary>
    /// Whether it has made a socket or looked up a name at any time, however briefly: the platform loads its library for
    /// either at the first use, and never unloads it.
    /// </summary>
    public bool HasUsedNetwork =>
        File.ReadLines($"/proc/{process.Id}/maps")
            .Any(mapped =>
                Path.GetFileName(mapped)
                    is "System.Net.Sockets.dll"
                        or "System.Net.NameResolution.dll"
            );

    /// <summary>The finished lines of the log that begin so.</summary>
    public string[] Logged(string beginning)
    {
        if (!File.Exists(logFile))
            return [];
        using var reader = new StreamReader(
            new FileStream(logFile, FileMode.Open, FileAccess.Read, FileShare.ReadWrite)
        );
        return [.. reader.ReadToEnd().Split('\n')[..^1].Where(line => line.StartsWith(beginning))];
    }

    public void WaitUntil(Func<bool> condition, string waitedFor) =>
        Desk.WaitUntil(
            () =>
            {
                if (process.HasExited)
                    Assert.Fail(
                        $"It ended with {process.ExitCode} before {waitedFor}:\n{errors.Result}"
                    );
                return condition();
            },
            () => $"Waited in vain for {waitedFor}:\n{string.Join('\n', Logged(""))}"
        );

    /// <summary>Waits for the end. Whether this machine has a loudspeaker is left out of the terminal's lines.</summary>
    public (int Code, string[] Terminal) Finish()
    {
        Assert.True(process.WaitForExit(Desk.Limit), "It didn't end");
        var lines = (output.Result + errors.Result).Split(
            '\n',
            StringSplitOptions.RemoveEmptyEntries
        );
        return (process.ExitCode, [.. lines.Where(line => !line.Contains("no sound device"))]);
    }

    public void Dispose()
    {
        process.Kill();
        process.WaitForExit();
        process.Dispose();
        // Or the next game would seem to have said all this.
        if (File.Exists(logFile))
            File.Delete(logFile);
    }
}
