using System.Diagnostics;
using System.Globalization;

namespace Saucepan.Bench;

/// <summary>From a double click to the first picture, and to the first room: what the program itself reports.</summary>
internal sealed class FirstPicture
{
    private const int Runs = 3;

    [Figure("first-picture", "s", 1)]
    [Figure("first-room", "s", 3)]
    public void Measure()
    {
        var picture = new List<double>();
        var room = new List<double>();
        for (var run = 0; run < Runs; run++)
        {
            var folder = Directory.CreateTempSubdirectory("saucepan");
            using var game = Open(folder.FullName);
            picture.Add(Read(game, "First picture after "));
            room.Add(Read(game, "First room after "));
            game.Kill();
            game.WaitForExit();
            folder.Delete(recursive: true);
        }
        Figures.Report("first-picture", picture.Order().ElementAt(Runs / 2));
        Figures.Report("first-room", room.Order().ElementAt(Runs / 2));
    }

    private static Process Open(string folder)
    {
        var start = new ProcessStartInfo("dotnet") { RedirectStandardError = true };
        foreach (
            var word in (string[])
                [
                    Path.Combine(AppContext.BaseDirectory, "saucepan.dll"),
                    "--data",
                    folder,
                    "--scene",
                    "Views/Overview",
                    "--capture",
                    Path.Combine(folder, "room.png"),
                ]
        )
            start.ArgumentList.Add(word);
        return Process.Start(start)!;
    }

    /// <summary>The seconds that the game tells after these words.</summary>
    private static double Read(Process game, string words)
    {
        while (game.StandardError.ReadLine() is { } line)
            if (line.StartsWith(words, StringComparison.Ordinal))
                return double.Parse(
                    line[words.Length..].Split(' ')[0],
                    CultureInfo.InvariantCulture
                );
        throw new InvalidOperationException($"The game has ended before it said \"{words}\"");
    }
}
