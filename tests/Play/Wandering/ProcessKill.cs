using System.Diagnostics;
using Saucepan.Play.Outside;

namespace Saucepan.Play.Wandering;

/// <summary>
/// Kills a <see cref="GameToKill"/> and starts a new game from its files. Where exactly the kill falls is up to the
/// machine; the verdict holds for every moment.
/// </summary>
internal static class ProcessKill
{
    private const int MostLinesBefore = 16,
        MostMillisecondsAfter = 200;

    /// <summary>The seed picks the game and the moment. An odd one aims at a save.</summary>
    /// <returns>A sentence on what happened.</returns>
    public static string Run(int seed)
    {
        using var folder = new TemporaryFolder();
        var lines = PlayAndKill(folder.Path, seed);
        var wasWriting = Directory.GetFiles(folder.Path, "*.new").Length > 0;
        var saved = lines.FindLast(static line => line.StartsWith(GameToKill.Saved))![
            GameToKill.Saved.Length..
        ];
        var latest = lines[^1].StartsWith(GameToKill.Changed)
            ? lines[^1][GameToKill.Changed.Length..]
            : saved;
        var found = Kills.StartAgain(new() { DataFolder = folder.Path }).ToString();
        Assert.Contains(found, new[] { saved, latest });
        return $"level and coins {found}; killed at {latest}{(wasWriting ? ", while writing" : "")}";
    }

    private static List<string> PlayAndKill(string folder, int seed)
    {
        var chance = new Random(seed);
        var isAimed = seed % 2 == 1;
        using var game = new OtherProcess(GameToKill.Command, folder, $"{seed}");
        List<string> lines = [];
        var least = chance.Next(1, MostLinesBefore);
        do Assert.True(
            ReadLine(),
            $"The game ended before it was killed:\n{string.Join('\n', lines)}"
        );
        while (!IsDue());
        if (isAimed)
            WaitForWriting(folder);
        else
            Thread.Sleep(chance.Next(MostMillisecondsAfter));
        game.Kill();
        while (ReadLine()) { }
        // How far it came meanwhile is chance, so a step that failed there doesn't count.
        return lines.FindAll(IsReport);

        bool ReadLine()
        {
            var line = game.Output.ReadLineAsync().WaitAsync(Desk.Limit).Result;
            if (line != null)
                lines.Add(line);
            return line != null;
        }

        bool IsDue() =>
            lines[^1] == GameToKill.Done
            || lines.Count >= least
                && lines[^1].StartsWith(isAimed ? GameToKill.Changed : GameToKill.Saved);
    }

    private static bool IsReport(string line) =>
        Array.Exists([GameToKill.Changed, GameToKill.Saved], line.StartsWith);

    /// <summary>Until a file comes or the settings are written to, but not for long: the save may be over already.</summary>
    private static void WaitForWriting(string folder)
    {
        var (before, waited) = (WriteTimes(), Stopwatch.StartNew());
        while (WriteTimes() == before && waited.ElapsedMilliseconds < MostMillisecondsAfter) { }

        (DateTime, DateTime) WriteTimes() =>
            (
                File.GetLastWriteTimeUtc(folder),
                File.GetLastWriteTimeUtc(Path.Combine(folder, "settings.json"))
            );
    }
}
