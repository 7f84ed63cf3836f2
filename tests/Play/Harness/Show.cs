/*
 * Turns the command line into a list of runs, one for each matching play, row of arguments and
 * size, and goes through them one after another. Special commands are recognised first and handed
 * on whole. Otherwise the options are taken out of the words, and what remains filters the titles.
 * The exit code is 0 if every run passed, 1 if one failed, and 2 if the words were unusable or
 * matched nothing.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Play.Outside;
using Saucepan.Play.Wandering;

namespace Saucepan.Play.Harness;

/// <summary>The program behind ./show: runs plays in the real window and saves their pictures.</summary>
internal static class Show
{
    private const string Help = """
        ./show NAME…          runs the plays whose Class.Method(row) contains every NAME,
                              and saves their pictures in artifacts/pictures/Class
          --size SIZE,…       once in each size: 4:3, 13:6, tall, or from 640x400 up; usually 1280x800
          --only TEXT         saves only pictures whose name contains the text
        """;

    private static int Main(string[] arguments)
    {
        // A list, because taking an option removes it and its value from the words.
        var words = arguments.ToList();
        if (words is ["--wander", .. var rest])
            return LongRun.Run(rest);
        if (words is [WindowsTrial.Command, var program])
            return WindowsTrial.Run(program);
        if (words is [GameToKill.Command, var folder, var seed])
            return GameToKill.Run(folder, int.Parse(seed));
        if (words.Contains("--help"))
        {
            Console.WriteLine(Help);
            return 0;
        }
        var sizes =
            TakeOption(words, "--size")?.Split(',').Select(WindowSize.Parse).ToList()
            ?? [WindowSize.Usual];
        var only = TakeOption(words, "--only") ?? "";
        // Checked after the known options are gone, so a word that still starts with a dash is
        // unknown or lacks its value. A null among the sizes is one that could not be parsed.
        if (words.Count == 0 || words.Exists(word => word.StartsWith('-')) || sizes.Contains(null))
        {
            Console.Error.WriteLine(Help);
            return 2;
        }
        // Listed completely before the first run, so that a name without a match is still reported
        // while the error stream is open.
        var runs = (
            from play in PlayMethod.With<FactAttribute>(typeof(Show).Assembly)
            from row in play.Rows
            let title = $"{play.Name}({string.Join(", ", row)})"
            where words.TrueForAll(word => title.Contains(word, StringComparison.OrdinalIgnoreCase))
            from size in sizes
            select (play, row, title, size: size.Value)
        ).ToList();
        if (runs.Count == 0)
        {
            Console.Error.WriteLine($"No play is called {string.Join(' ', words)}.");
            return 2;
        }
        // Of all that the games log, only what went wrong is worth a line between the pictures' paths.
        Console.SetError(TextWriter.Null);
        Log.Written += static line =>
        {
            // Written to standard output, since the error stream is muted by now.
            if (line.Type is not (LogType.Log or LogType.Exception))
                Console.WriteLine($"{line.Type}: {line.Text}");
        };
        // Counting goes through all runs, so a failed play does not stop those after it.
        var failed = runs.Count(run => !Run(run.play, run.row, run.title, run.size, only));
        return failed == 0 ? 0 : 1;
    }

    private static bool Run(
        PlayMethod play,
        object?[] row,
        string title,
        WindowSize size,
        string only
    )
    {
        // Must exist before the play runs, because a game looks up the thread's current window
        // when it is constructed.
        using var window = new PlayWindow
        {
            Size = size,
            PathOf = (name, shown) =>
                name.Contains(only, StringComparison.OrdinalIgnoreCase)
                    ? Path.GetFullPath($"artifacts/pictures/{play.ClassName}/{name}-{shown}.png")
                    : null,
        };
        try
        {
            play.Run(row);
            Console.WriteLine($"Passed {title} at {size}");
            return true;
        }
        catch (Exception fault)
        {
            Console.WriteLine($"FAILED {title} at {size}: {fault}");
            return false;
        }
    }

    /// <summary>
    /// From "kiwi --size 4:3" this returns "4:3" and leaves "kiwi". An option in last place has no
    /// value: it gives null and stays in the list.
    /// </summary>
    public static string? TakeOption(List<string> words, string option)
    {
        var at = words.IndexOf(option);
        if (at < 0 || at == words.Count - 1)
            return null;
        var value = words[at + 1];
        words.RemoveRange(at, 2);
        return value;
    }
}
