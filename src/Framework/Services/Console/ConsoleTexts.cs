using System.Text.RegularExpressions;
using Saucepan.Engine.Diagnostics;

namespace Tav.Base;

/// <summary>What the console shows of a line. A line may have megabytes, of which only the beginning is laid out.</summary>
internal static partial class ConsoleTexts
{
    private const int RowLength = 260;
    private const int DetailsLength = 3000;
    private const int DetailsLines = 40;

    [GeneratedRegex("<color=([a-zA-Z]+)>")]
    private static partial Regex NamedColor { get; }

    /// <summary>One line of rich text.</summary>
    public static string Row(LogEntry entry)
    {
        var text = NamedColor.Replace(Cut(entry.Message, RowLength, lines: 1), Lighten);
        return entry.Type switch
        {
            LogType.Log => text,
            LogType.Warning => $"<color=#FFD866>{text}</color>",
            _ => $"<color=#FF7B72>{text}</color>",
        };
    }

    /// <summary>Plain text.</summary>
    public static string Details(LogEntry entry) =>
        new LogLine(entry.Type, Cut(entry.Message, DetailsLength, DetailsLines), null).PlainText
        + "\n\n"
        + Cut(entry.StackTrace, DetailsLength, DetailsLines)
            .IfBlank("Only errors have a stack trace.");

    private static string Cut(string text, int length, int lines)
    {
        var beginning = text[..Math.Min(text.Length, length)];
        var kept = string.Join('\n', beginning.Split('\n').Take(lines));
        return kept.Replace("\r", "") + (kept.Length < text.Length ? " …" : "");
    }

    /// <summary>Plain blue, green or purple can't be read on the dark sheet.</summary>
    private static string Lighten(Match tag)
    {
        var color = System.Drawing.Color.FromName(tag.Groups[1].Value);
        return $"<color=#{Lighter(color.R):X2}{Lighter(color.G):X2}{Lighter(color.B):X2}>";

        static int Lighter(byte channel) => channel + (255 - channel) * 2 / 5;
    }
}
