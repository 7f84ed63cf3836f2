using System.Diagnostics;

namespace Saucepan.Bench;

/// <summary>The game in a process of its own, as after a double click.</summary>
internal static class RealProgram
{
    /// <summary>Plays the script in the folder, where its pictures and the folder "data" are left.</summary>
    /// <returns>Seconds from the start until the picture was saved.</returns>
    public static double SecondsUntil(string picture, string script, string size, string folder)
    {
        File.WriteAllText(Path.Combine(folder, "script"), script);
        var program = Path.Combine(AppContext.BaseDirectory, "saucepan.dll");
        string[] words = [program, "--data", "data", "--script", "script", "--size", size];
        var began = DateTime.UtcNow;
        using var game = Process.Start(
            new ProcessStartInfo("dotnet", words)
            {
                WorkingDirectory = folder,
                RedirectStandardError = true,
            }
        )!;
        var complaints = game.StandardError.ReadToEnd();
        game.WaitForExit();
        if (game.ExitCode != 0)
            throw new InvalidOperationException(
                $"The game ended with {game.ExitCode}: {complaints}"
            );
        return (File.GetLastWriteTimeUtc(Path.Combine(folder, picture)) - began).TotalSeconds;
    }
}
