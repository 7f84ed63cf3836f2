/*
 * Walks a page's element tree and fills a Page with marks that paint themselves, link areas, plain
 * text and a height. Set starts at the root; AddBlock, AddChildren and AddElement then call each
 * other down the tree. They share one cursor, y, and a margin that waits to be added to it. Text
 * and inline pictures gather in the Flow of the block around them, and EndLines has to place them
 * before a block or a floating picture follows. An instance lays out one page: a second Set would
 * go on from the same state.
 */
using System.Text;
using AngleSharp.Dom;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Pages.Loading;
using SkiaSharp;

namespace Saucepan.Engine.Pages.Layout;

/// <summary>Stacks a page's blocks from the top down. Whatever isn't inline is a plain block.</summary>
internal sealed class BlockLayout(PageDocument document, FontChoice fonts, CancellationToken stop)
{
    // Further down, a float no longer tells one pixel from the next.
    private const float MostHeight = 1_000_000;
    private const float GapSize = 24;

    private readonly StyleRules rules = new(document.Sheets(), stop);
    private readonly Page page = new();
    private readonly StringBuilder text = new();
    private float y;

    // Margins that meet count once: the largest waits here for the next thing that takes room.
    private float margin;

    // A list item's bullet or number waits for its first line.
    private Action<float>? addMarker;

    public Page Set(PageFrame frame)
    {
        var root = document.Dom.DocumentElement;
        var style = StyleOf(root, null);
        var body = document.Dom.Body is { } element ? StyleOf(element, style) : style;
        // The root's background wins over the body's. One that lets light through is mixed with
        // white: black at alpha 0.5 gives a middle grey.
        if ((style.ColorOf("background-color") ?? body.ColorOf("background-color")) is { } ground)
            page.Background = Color.Lerp(Color.White, ground.WithAlpha(1), ground.A);
        AddBlock(root, style, 0, frame.Width);
        // The last margin may still be waiting, so it is counted here. A short page fills the
        // frame.
        page.Height = MathF.Max(frame.Height, y + margin);
        page.Title = document.Dom.Title ?? "";
        page.Text = text.ToString();
        return page;
    }

    private PageStyle StyleOf(IElement element, PageStyle? parent) =>
        new(element, rules.DeclaredFor(element), parent);

    private void AddBlock(IElement element, PageStyle style, float left, float room)
    {
        var box = new Box(style, room);
        var width = box.Fit(room);
        left += box.Indent(width + box.Inset.Across);
        // After a block with a margin of 16 below, one with 24 above starts 24 lower, not 40. A
        // frame has to start below the margin, so it is taken at once; without a frame it goes on
        // waiting and can merge with that of the first child.
        margin = MathF.Max(margin, box.Margin.Top);
        if (box.IsFramed)
            TakeMargin();
        // The background needs the final height, yet has to come before the marks of the content.
        // Nested blocks insert theirs at this index or later, so it stays valid.
        var (top, background) = (y, page.Marks.Count);
        y += box.Inset.Top;

        var flow = new Flow(left + box.Inset.Left, new(fonts, style, width, stop));
        if (element.LocalName == "li")
            addMarker = MarkerOf(element, style, flow.Left);
        AddChildren(element, style, flow);
        EndLines(flow);

        if (box.IsFramed)
            TakeMargin();
        // The block reaches down to its lowest float and at least to its named height. With top
        // 100, an upper inset of 10 and a height of 200, content that ends at 150 gives 310;
        // content that ends at 400 keeps 400.
        y = MathF.Max(
            MathF.Max(y, flow.FloatBottom),
            top + box.Inset.Top + (style.Length("height", 0) ?? 0)
        );
        y += box.Inset.Bottom;
        var rect = new SKRect(left, top, left + width + box.Inset.Across, y);
        if (box.IsFramed && element.LocalName is not ("html" or "body"))
            page.Marks.Insert(background, new(top, y, canvas => box.Paint(canvas, rect)));
        if (style.Href != null)
            page.Links.Add(new(style.Href, rect));
        margin = MathF.Max(margin, box.Margin.Bottom);
    }

    private void AddChildren(IElement parent, PageStyle style, Flow flow)
    {
        foreach (var node in parent.ChildNodes)
        {
            stop.ThrowIfCancellationRequested();
            // The remaining nodes are left out, but blocks already open still get their lower edge
            // and background.
            if (y > MostHeight)
                return;
            // The var pattern matches anything and just names the style. An element with display
            // "none" is dropped with all that is in it.
            if (node is IText writing)
                flow.Lines.AddText(writing.Data, style);
            else if (
                node is IElement element
                && StyleOf(element, style) is var own
                && own["display"] != "none"
            )
                AddElement(element, own, flow);
        }
    }

    /// <summary>
    /// An inline element passes its parent's flow on, so its text continues the same lines. A block
    /// ends those lines first, then gets the room that floats have left.
    /// </summary>
    private void AddElement(IElement element, PageStyle style, Flow flow)
    {
        if (element.LocalName == "br")
            flow.Lines.BreakLine();
        else if (element.LocalName == "img")
            AddPicture(element, style, flow);
        else if (style["display"] == "inline")
            AddChildren(element, style, flow);
        else
        {
            EndLines(flow);
            AddBlock(element, style, flow.Left, flow.Lines.Width);
        }
    }

    private void AddPicture(IElement element, PageStyle style, Flow flow)
    {
        // The same picture counts each time: painting has no time limit.
        var picture =
            page.PictureCount < PageDocument.MostPictures ? document.PictureOf(element) : null;
        page.PictureCount += picture == null ? 0 : 1;
        var box = new Box(style, flow.Lines.Width);
        // Without a picture, the size starts from a square gap of 24.
        var size = SizeOf(element, style, box, picture?.Size ?? new(GapSize));
        var outer = size + new Vector2(box.Margin.Across, box.Margin.Top + box.Margin.Bottom);
        if (style["display"] == "inline" && style["float"] is not ("left" or "right"))
        {
            // The line's position isn't settled yet, so it gets a callback. It reserves room for
            // the margins too, and Place steps inside them.
            flow.Lines.AddBox(outer, (x, top) => Place(x + box.Margin.Left, top + box.Margin.Top));
            return;
        }
        EndLines(flow);
        TakeMargin();
        // In a column of 600, a right float 200 wide with a right margin of 10 starts at 390.
        var indent =
            style["float"] == "right"
                ? flow.Lines.Width - size.X - box.Margin.Right
                : box.Indent(size.X);
        Place(flow.Left + indent, y + box.Margin.Top);
        if (style["float"] is not ("left" or "right"))
        {
            y += outer.Y;
            return;
        }
        // A floating picture keeps its column to the end of its block.
        flow.FloatBottom = MathF.Max(flow.FloatBottom, y + outer.Y);
        // y stays put, so what follows stands beside the float. A left float also pushes the left
        // edge in.
        flow.Left += style["float"] == "left" ? outer.X : 0;
        flow.Lines.Width = MathF.Max(GapSize, flow.Lines.Width - outer.X);

        void Place(float x, float top)
        {
            var rect = SKRect.Create(x, top, size.X, size.Y);
            if (style.Href != null)
                page.Links.Add(new(style.Href, rect));
            if (picture != null)
                page.Marks.Add(
                    new(rect.Top, rect.Bottom, canvas => Paint(canvas, picture, box, rect))
                );
        }
    }

    /// <summary>A picture keeps its proportions; a gap takes those that the page names.</summary>
    private static Vector2 SizeOf(IElement element, PageStyle style, Box box, Vector2 natural)
    {
        // If the page names both sides above zero, their ratio replaces the natural one. If it
        // names only a height, the width follows: height 100 for a picture of 400 by 200 asks for
        // a width of 200. The height comes from the fitted width, so narrowing keeps the ratio.
        var width = PageStyle.Number(element.GetAttribute("width"));
        var height = style.Length("height", 0) ?? PageStyle.Number(element.GetAttribute("height"));
        var ratio = Math.Clamp(
            width > 0 && height > 0 ? height.Value / width.Value : natural.Y / natural.X,
            0.001f,
            100
        );
        var fitted = box.Fit(width ?? height / ratio ?? natural.X);
        return new(fitted, fitted * ratio);
    }

    /// <summary>
    /// Save and Restore keep the clip and the shift from reaching the marks painted later.
    /// </summary>
    private static void Paint(SKCanvas canvas, PagePicture picture, Box box, SKRect rect)
    {
        box.Paint(canvas, rect);
        using var shape = box.Shape(rect);
        canvas.Save();
        canvas.ClipRoundRect(shape, antialias: true);
        canvas.Translate(rect.Left, rect.Top);
        picture.Paint(canvas, new(rect.Width, rect.Height));
        canvas.Restore();
    }

    private Action<float>? MarkerOf(IElement item, PageStyle style, float left)
    {
        if (style.ListMarker == "none" || fonts(new('1'), style) is not { } font)
            return null;
        var size = style.FontSize;
        // The bullet scales with the text: at size 20 its centre lies 15 left of the text and 6
        // above the baseline.
        if (style.ListMarker != "decimal")
            return baseline =>
                page.Marks.Add(
                    new(
                        baseline - size,
                        baseline,
                        canvas =>
                        {
                            using var paint = new SKPaint
                            {
                                IsAntialias = true,
                                Color = style.Color.ToSkia(),
                            };
                            canvas.DrawCircle(
                                left - size * 0.75f,
                                baseline - size * 0.3f,
                                size * 0.16f,
                                paint
                            );
                        }
                    )
                );
        // The number is the item's place among its parent's child elements, whatever their kind.
        // It ends half a font size before the text.
        var number = new Word($"{item.ParentElement!.Children.Index(item) + 1}.", font, style);
        return baseline => number.AddTo(page, left - number.Width - size / 2, baseline);
    }

    /// <summary>
    /// Without lines the margin and the marker go on waiting. With several, just the first finds a
    /// margin to take.
    /// </summary>
    private void EndLines(Flow flow)
    {
        foreach (var line in flow.Lines.Take())
        {
            TakeMargin();
            addMarker?.Invoke(y + line.Ascent);
            addMarker = null;
            line.AddTo(page, flow.Left, y);
            y += line.Ascent + line.Descent;
        }
        if (flow.Lines.TakeText() is { Length: > 0 } paragraph)
            text.Append(paragraph).Append('\n');
    }

    private void TakeMargin()
    {
        y += margin;
        margin = 0;
    }

    /// <summary>The inside of the block that is being filled.</summary>
    private sealed class Flow(float left, LineLayout lines)
    {
        public float Left { get; set; } = left;

        public LineLayout Lines => lines;

        public float FloatBottom { get; set; }
    }
}
