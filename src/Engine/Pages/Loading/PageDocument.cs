using System.Globalization;
using System.Text;
using AngleSharp.Dom;
using AngleSharp.Html.Parser;
using AngleSharp.Scripting;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Web;
using SkiaSharp;

namespace Saucepan.Engine.Pages.Loading;

/// <summary>
/// A page that was read, with its style sheets and pictures. The parser has neither scripting nor a loader: what the page
/// needs from a server is listed in <see cref="Missing"/>, and handed in.
/// </summary>
internal sealed class PageDocument
{
    public const int MostPictures = 32;

    // Styles and layout walk the tree by recursion.
    private const int MostDepth = 200;
    private const int MostSheets = 4;
    private const long MostPixels = 48 << 20;
    private const string SheetSelector = "link[rel~=stylesheet]";

    private readonly ShippedSite? site;
    private readonly Dictionary<Uri, ReadOnlyMemory<byte>> files = [];
    private readonly Dictionary<Uri, PagePicture?> pictures = [];

    // Untyped, so that the script engine loads only with the first script.
    private object? scripting;
    private long pixels;

    public PageDocument(string html, Uri address, ShippedSite? site, CancellationToken stop)
    {
        (Address, this.site) = (address, site);
        Dom = new HtmlParser().ParseDocumentAsync(html, stop).GetAwaiter().GetResult();
        CheckDepth(Dom.DocumentElement, 0);
        Missing =
        [
            .. Addresses(SheetSelector, "href")
                .Take(MostSheets)
                .Union(Addresses("img", "src").Take(MostPictures))
                .Where(WebAddress.IsAllowed),
        ];
    }

    /// <summary>Where it was found, after redirects.</summary>
    public Uri Address { get; }

    /// <summary>Lock the document to use it: work that was given up may still be running.</summary>
    public IDocument Dom { get; }

    public List<Uri> Missing { get; }

    public void Attach(Uri from, ReadOnlyMemory<byte> file) => files[from] = file;

    /// <summary>Null unless it leads to an http or https address.</summary>
    public Uri? Resolve(string? reference) =>
        !string.IsNullOrWhiteSpace(reference)
        && Uri.TryCreate(Address, reference, out var target)
        && WebAddress.IsWeb(target)
            ? target
            : null;

    /// <summary>The texts of its style sheets, in the page's order.</summary>
    public IEnumerable<string> Sheets() =>
        Dom.QuerySelectorAll("style, " + SheetSelector)
            .Select(element =>
                element.LocalName == "style" ? element.TextContent : LinkedSheet(element)
            );

    /// <summary>Null for a picture that is missing or bad.</summary>
    public PagePicture? PictureOf(IElement image)
    {
        if (Resolve(image.GetAttribute("src")) is not { } source)
            return null;
        if (!pictures.TryGetValue(source, out var picture) && pictures.Count < MostPictures)
            pictures[source] = picture = WebAddress.IsShipped(source)
                ? Drawing(source)
                : Decode(source);
        return picture;
    }

    /// <summary>Runs one of the game's own scripts. What it declares stays for the next.</summary>
    public ScriptResult Run(string source)
    {
        lock (this)
        {
            try
            {
                var service = (JsScriptingService)(scripting ??= new JsScriptingService());
                var value = service.EvaluateScript(Dom, source, "text/javascript", "");
                return new(
                    value is bool truth
                        ? (truth ? "true" : "false")
                        : Convert.ToString(value, CultureInfo.InvariantCulture) ?? "",
                    HasFailed: false
                );
            }
            catch (Exception fault)
            {
                return new(fault.Message, HasFailed: true);
            }
        }
    }

    private static void CheckDepth(IElement element, int depth)
    {
        if (depth > MostDepth)
            throw new FormatException("Its elements are nested too deeply");
        foreach (var child in element.Children)
            CheckDepth(child, depth + 1);
    }

    private IEnumerable<Uri> Addresses(string selector, string attribute) =>
        Dom.QuerySelectorAll(selector)
            .Select(element => Resolve(element.GetAttribute(attribute)))
            .OfType<Uri>()
            .Distinct();

    private string LinkedSheet(IElement link) =>
        Resolve(link.GetAttribute("href")) is not { } source ? ""
        : WebAddress.IsShipped(source) ? site?.Text(source.AbsolutePath) ?? ""
        : Encoding.UTF8.GetString(files.GetValueOrDefault(source).Span);

    private PagePicture? Drawing(Uri source) =>
        site?.Drawing(source.AbsolutePath) is { } drawing
            ? new(drawing.Size, (canvas, size) => drawing.Draw(canvas, size, 1))
            : null;

    private PagePicture? Decode(Uri source)
    {
        if (
            pixels > MostPixels
            || Texture.Decode(files.GetValueOrDefault(source).Span) is not { } texture
        )
            return null;
        pixels += texture.Width * texture.Height;
        var image = texture.ToImage();
        var smooth = new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear);
        return new(
            new(image.Width, image.Height),
            (canvas, size) => canvas.DrawImage(image, SKRect.Create(size.X, size.Y), smooth)
        );
    }
}

/// <param name="Paint">Paints it at the origin, in the size given.</param>
internal sealed record PagePicture(Vector2 Size, Action<SKCanvas, Vector2> Paint);
