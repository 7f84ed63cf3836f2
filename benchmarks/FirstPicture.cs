using System.Diagnostics;
using System.Globalization;

namespace Saucepan.Bench;

/// <summary>From a double click to the first picture, and to the first room: what the program itself reports.</summary>
internal sealed class FirstPicture
{
    private const int Runs = 5;

    public void Measure()
    {
        var picture = new List<double>();
        var room = new List<double>();
        for (var run = 0; run < Runs; run++)
        {
            var log = Play();
            picture.Add(Read(log, "First picture after "));
            room.Add(Read(log, "First room after "));
        }
        Figure.Print("first-picture", picture.Order().ElementAt(Runs / 2), "s");
        Figure.Print("first-room", room.Order().ElementAt(Runs / 2), "s");
    }

    private static string Play()
    {
        var folder = Directory.CreateTempSubdirectory("saucepan");
        var program = Path.Combine(AppContext.BaseDirectory, "saucepan.dll");
        var start = new ProcessStartInfo("dotnet") { RedirectStandardError = true };
        foreach (
            var word in (string[])
                [
                    program,
                    "--data",
                    folder.FullName,
                    "--scene",
                    "Views/Overview",
                    "--capture",
                    Path.Combine(folder.FullName, "room.png"),
                ]
        )
            start.ArgumentList.Add(word);
        using var process = Process.Start(start)!;
        var log = process.StandardError.ReadToEnd();
        process.WaitForExit();
        folder.Delete(recursive: true);
        return log;
    }

    private static double Read(string log, string after)
    {
        var start = log.IndexOf(after, StringComparison.Ordinal) + after.Length;
        return double.Parse(log[start..log.IndexOf(' ', start)], CultureInfo.InvariantCulture);
    }
}
