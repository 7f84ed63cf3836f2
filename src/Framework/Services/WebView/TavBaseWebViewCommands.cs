/*
 * Registers a console command that switches on page outlines in the log, and writes those
 * outlines. The overlay calls LogOutline for each finished page, and the switch is read at that
 * moment, so the command also works for a view that is already open. Nothing here switches it off
 * again.
 */
using Saucepan.Engine.Pages;
using Saucepan.Engine.Ticks;

namespace Tav.Base.WebView;

/// <summary>The web view's command for the console. No browser can inspect our pages, so they are told in the log.</summary>
public static class TavBaseWebViewCommands
{
    private const int ParagraphLength = 80;

    private static readonly PerWorld<bool> isDebugging = new();

    public static void RegisterWebViewCommands() =>
        TavConsole.Commands.Register(
            nameof(EnableWebViewDebugging),
            "Log The Outline Of Every Page",
            EnableWebViewDebugging
        );

    public static void EnableWebViewDebugging()
    {
        isDebugging.Value = true;
        TavLogger.Log("Web view debugging is on: every page logs its outline once it is loaded.");
    }

    internal static void LogOutline(string url, Page? page)
    {
        if (!isDebugging.Value || page == null)
            return;
        // Empty lines are dropped. A line of 200 characters is cut to its first 80 plus an
        // ellipsis, while one of exactly 80 stays whole.
        var paragraphs = page
            .Text.Split('\n', StringSplitOptions.RemoveEmptyEntries)
            .Select(text =>
                "Text: " + (text.Length > ParagraphLength ? text[..ParagraphLength] + "…" : text)
            );
        // An address that the page links to several times is listed once.
        var links = page.Links.Select(link => "Link: " + link.Href).Distinct();
        TavLogger.Log(
            string.Join(
                '\n',
                [
                    $"Outline of \"{page.Title}\" at {url}",
                    $"Pictures: {page.PictureCount}",
                    .. paragraphs,
                    .. links,
                ]
            )
        );
    }
}
