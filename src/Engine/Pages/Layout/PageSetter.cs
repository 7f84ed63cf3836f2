using System.Text;
using Saucepan.Engine.Pages.Loading;
using Saucepan.Engine.Ui;
using SkiaSharp;

namespace Saucepan.Engine.Pages.Layout;

/// <summary>Made on the main thread, and used on one other: sets a page and paints what shows first.</summary>
internal sealed class PageSetter(Fonts fonts, PageFrame frame, float scroll)
{
    // The CSS parser takes as long to load as the HTML parser: at the first page, both load at once.
    static PageSetter() => Task.Run(static () => new StyleRules([], CancellationToken.None));

    private readonly Fonts light = fonts.Copy(isLight: true);
    private readonly Fonts bold = fonts.Copy(isLight: false);

    public PageStrips Set(PageDocument document, CancellationToken stop)
    {
        Page page;
        lock (document)
            page = new BlockLayout(document, FontFor, stop).Set(frame);
        var strips = new PageStrips(page, frame);
        strips.Prepare(Math.Clamp(scroll, 0, page.Height - frame.Height), waits: true);
        return strips;
    }

    private SKFont? FontFor(Rune letter, PageStyle style)
    {
        var weight = style.IsBold ? bold : light;
        return weight.For(letter.Value) is { } typeface
            ? weight.Sized(typeface, style.FontSize)
            : null;
    }
}

/// <summary>Null for a letter that no font has.</summary>
internal delegate SKFont? FontChoice(Rune letter, PageStyle style);
