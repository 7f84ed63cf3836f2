/*
 * Serves the built-in pages from resources embedded in the assembly. Register gives the engine the
 * overlay's template and the site by name. The site calls back with a path, which SiteIn's lambda
 * turns into a file name for Read, while DrawingAt answers for drawings; both give null for what
 * is not there.
 */
using Saucepan.Content.Texts;
using Saucepan.Content.Ui;
using Saucepan.Engine.Pages;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Base.Language;
using Tav.Base.WebView.Core;

namespace Saucepan.Content.Pages;

/// <summary>
/// The pages that come with the game. "/hc/play" is Files/LANGUAGE/hc/play.html, "/style.css" lies beside the
/// languages, and "/drawings/pot" is that drawing.
/// </summary>
public static class ShippedPages
{
    private const string DrawingsPath = "/drawings/";

    // For the drawings that come in any colour.
    private const string Apricot = "#F0AE66";

    /// <summary>
    /// Keys have forward slashes, as Read's paths do, while values keep the real resource names,
    /// which are needed to open them.
    /// </summary>
    private static readonly Lazy<Dictionary<string, string>> ResourceNames = new(() =>
        typeof(ShippedPages)
            .Assembly.GetManifestResourceNames()
            .ToDictionary(name => name.Replace('\\', '/'))
    );

    public static void Register(Resources resources)
    {
        resources.Register(TavBaseWebViewOverlay.ClassName, WebViewTemplate.Make);
        resources.Register(
            ShippedSite.ResourcePath,
            () => SiteIn(TavBaseLanguageManager.Instance.Language)
        );
    }

    /// <summary>
    /// In German "/hc/play/" becomes "Pages/de/hc/play.html", while "/style.css" has an extension
    /// and becomes "Pages/style.css" whatever the language. Paths must begin with a slash, since
    /// none is added here.
    /// </summary>
    public static ShippedSite SiteIn(TavBaseLanguage language)
    {
        var folder = language switch
        {
            TavBaseLanguage.German => "de",
            TavBaseLanguage.ChineseSimplified => "zh",
            _ => "en",
        };
        return new(
            path =>
                Read(
                    Path.HasExtension(path)
                        ? $"Pages{path}"
                        : $"Pages/{folder}{path.TrimEnd('/')}.html"
                ),
            DrawingAt
        );
    }

    private static string? Read(string file) =>
        ResourceNames.Value.TryGetValue(file, out var name) ? TextFiles.Read(name) : null;

    private static Artwork? DrawingAt(string path) =>
        path.StartsWith(DrawingsPath, StringComparison.Ordinal)
        && path[DrawingsPath.Length..] is var name
        && Drawings.Has(name)
            ? Drawings.Get(name, Apricot)
            : null;
}
