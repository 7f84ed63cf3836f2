using System.Diagnostics;
using Saucepan.Engine.Diagnostics;

namespace Tav.Base;

/// <summary>A line as the console and the diagnostics keep it. Only errors and exceptions have a stack trace.</summary>
public sealed record LogEntry(LogType Type, string Message, string StackTrace)
{
    /// <summary>Call it while the line is being written: an error's trace is that of this call.</summary>
    public static LogEntry Capture(LogLine line)
    {
        if (line.Type is LogType.Error or LogType.Assert)
            return new(line.Type, line.Text, TraceOfWriter());
        var traceStart =
            line.Type == LogType.Exception
                ? line.Text.IndexOf("\n   at ", StringComparison.Ordinal)
                : -1;
        return traceStart < 0
            ? new(line.Type, line.Text, "")
            : new(line.Type, line.Text[..traceStart], line.Text[(traceStart + 1)..]);
    }

    private static string TraceOfWriter()
    {
        var frames = new StackTrace().GetFrames();
        var log = Array.FindIndex(frames, frame => frame.GetMethod()?.DeclaringType == typeof(Log));
        return new StackTrace(frames.Skip(log + 1)).ToString().TrimEnd();
    }
}
