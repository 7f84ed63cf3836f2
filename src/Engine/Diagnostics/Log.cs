using System.Collections.Concurrent;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Diagnostics;

/// <summary>How serious a line is. All but <see cref="Log"/> are written with their type.</summary>
public enum LogType
{
    Error,
    Assert,
    Warning,
    Log,
    Exception,
}

/// <summary>A written line, and the object it speaks of, if any.</summary>
public readonly partial record struct LogLine(LogType Type, string Text, object? Context)
{
    /// <summary>With its type, and without the tags that colour it on a screen.</summary>
    public string PlainText => (Type is LogType.Log ? "" : $"{Type}: ") + Markup.Replace(Text, "");

    [GeneratedRegex("</?(color|size|b|i)(=[^>]*)?>")]
    private static partial Regex Markup { get; }
}

/// <summary>Where every line of the program ends up: with whoever listens; warnings and errors on the terminal too.</summary>
public static class Log
{
    // Each game counts for itself, or a silent one would swallow the faults of the next.
    private static readonly ConditionalWeakTable<
        object,
        ConcurrentDictionary<string, int>
    > Repeats = [];

    /// <summary>Every written line. May come from any thread.</summary>
    public static event Action<LogLine>? Written;

    /// <summary>Development builds say more and offer the developers' tools.</summary>
    public static bool IsDevelopmentBuild { get; set; } =
#if DEBUG
        true;
#else
        false;
#endif

    public static void Info(string text, object? context = null) =>
        Write(LogType.Log, text, context);

    public static void Warning(string text, object? context = null) =>
        Write(LogType.Warning, text, context);

    public static void Error(string text, object? context = null) =>
        Write(LogType.Error, text, context);

    public static void Exception(Exception fault, object? context = null) =>
        Write(LogType.Exception, fault.ToString(), context);

    public static void Write(LogType type, string text, object? context = null)
    {
        if (World.Served is { Options.IsSilent: true })
            return;
        var line = new LogLine(type, text, context);
        Written?.Invoke(line);
        World.Served?.TellLogged(line);
        if (type is not LogType.Log)
            Print(line.PlainText);
    }

    /// <summary>
    /// A callback of <paramref name="owner"/> failed. A fault that comes back every tick is written at its first,
    /// tenth, hundredth … time, with the count.
    /// </summary>
    public static void Fault(object owner, Exception fault)
    {
        var name = owner as string ?? owner.ToString() ?? owner.GetType().Name;
        var key = $"{name}|{fault.GetType().Name}|{fault.StackTrace?.Split('\n')[0]}";
        var times = Repeats
            .GetOrCreateValue(World.Served ?? (object)Repeats)
            .AddOrUpdate(key, 1, static (_, old) => old + 1);
        if (times == 1)
            Write(LogType.Exception, $"{name}: {fault}", owner);
        else if (IsPowerOfTen(times))
            Write(LogType.Exception, $"{name}: {fault.GetType().Name} came {times} times", owner);
    }

    // Standard output belongs to what was asked for: help, figures.
    private static void Print(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (IOException)
        {
            // It leads into a file on a full disk, which is no reason to stop playing.
        }
    }

    private static bool IsPowerOfTen(int number)
    {
        while (number % 10 == 0)
            number /= 10;
        return number == 1;
    }
}
