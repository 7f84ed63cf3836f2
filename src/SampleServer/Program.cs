using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Saucepan.SampleServer;

/// <summary>The program behind ./backend: serves for as long as the game runs against it.</summary>
internal static class Program
{
    /// <param name="words">The game's assembly, a folder for the cases' data, then what the user typed.</param>
    private static int Main(string[] words)
    {
        if (words is not [var game, var home, .. var typed] || typed is ["--help"])
        {
            PrintHelp();
            return 0;
        }
        var (name, forGame) =
            typed is [var first, .. var rest] && !first.StartsWith('-')
                ? (first, rest)
                : (SampleCase.All[0].Name, typed);
        if (SampleCase.Find(name) is not { } sampleCase)
        {
            Console.Error.WriteLine($"There is no case \"{name}\"; --help lists them.");
            return 2;
        }

        using var backend = new SampleBackend(name);
        backend.Requested += Console.WriteLine;
        var folder = Directory.CreateDirectory(Path.Combine(home, name)).FullName;
        var configuration = Path.Combine(folder, "config.json");
        File.WriteAllText(configuration, backend.ConfigurationWithPoster);
        // Of several folders the game takes the last.
        var data =
            forGame.Zip(forGame.Skip(1)).LastOrDefault(pair => pair.First == "--data").Second
            ?? folder;
        Console.WriteLine($"Playing the case \"{name}\"; its settings and data are in {data}");

        string[] arguments =
        [
            game,
            "--config",
            configuration,
            "--data",
            Path.Combine(folder, "data"),
            .. sampleCase.GameArguments,
        ];
        using var process = Process.Start("dotnet", [.. arguments, .. forGame]);
        using var ending = PosixSignalRegistration.Create(PosixSignal.SIGTERM, _ => process.Kill());
        process.WaitForExit();
        return process.ExitCode;
    }

    private static void PrintHelp()
    {
        Console.WriteLine(
            "backend [CASE]        plays the game against a sample server on this computer"
        );
        foreach (var known in SampleCase.All)
            Console.WriteLine($"  {known.Name, -20}{known.Description}");
        Console.WriteLine("The first is the default. Whatever follows the case goes to the game.");
    }
}
