/*
 * Works out the room that an element takes around its content, and paints its background and
 * border. A Box reads its margins and its inset once, when it is made, from the element's
 * PageStyle and the parent's width. Fit and Indent turn these into a content width and a
 * horizontal place, while Shape and Paint work on a rectangle that the caller has already settled.
 * Percentages in margins and padding are taken of the parent's width, for the upper and lower
 * sides too.
 */
using SkiaSharp;

namespace Saucepan.Engine.Pages.Layout;

/// <summary>Four widths around a rectangle.</summary>
internal readonly record struct Edges(float Left, float Top, float Right, float Bottom)
{
    public float Across => Left + Right;

    /// <summary>
    /// Asks for each side by name; a side without a usable length, such as "auto", counts as 0.
    /// </summary>
    public static Edges Of(Func<string, float?> width) =>
        new(width("left") ?? 0, width("top") ?? 0, width("right") ?? 0, width("bottom") ?? 0);
}

/// <summary>An element's margins, border, padding and background, in a parent of that width.</summary>
internal sealed class Box(PageStyle style, float room)
{
    /// <summary>
    /// Used where a border has a style but no width that can be read as a length, as with "solid"
    /// and "thick".
    /// </summary>
    private const float MediumBorder = 3;

    public Edges Margin { get; } = Edges.Of(side => style.Length($"margin-{side}", room));

    /// <summary>Border and padding together.</summary>
    public Edges Inset { get; } =
        Edges.Of(side => BorderOf(style, side) + (style.Length($"padding-{side}", room) ?? 0));

    /// <summary>Its children's margins stay inside it.</summary>
    public bool IsFramed =>
        Inset.Top + Inset.Bottom > 0
        || style["background-color"] != null
        || style["height"] != null;

    /// <summary>The width of its content, if that would like to be so wide.</summary>
    public float Fit(float wanted) =>
        MathF.Max(
            1,
            MathF.Min(
                MathF.Min(
                    style.Length("width", room) ?? wanted,
                    style.Length("max-width", room) ?? float.MaxValue
                ),
                room - Margin.Across - Inset.Across
            )
        );

    /// <summary>From the parent's left edge to its border; automatic margins share what is spare.</summary>
    public float Indent(float width)
    {
        // The width given must include the inset, as only the margins are taken off besides. With
        // a room of 600, a width of 400 and both margins automatic, 200 are spare and the indent
        // is 100; with only the left one automatic it is 200.
        var spare = MathF.Max(0, room - Margin.Across - width);
        return Margin.Left
            + (
                style["margin-left"] != "auto" ? 0
                : style["margin-right"] == "auto" ? spare / 2
                : spare
            );
    }

    /// <summary>
    /// The caller disposes the shape. A radius in percent is taken of the width across and of the
    /// height down, so 50% on 200 by 100 gives corners of 100 by 50.
    /// </summary>
    public SKRoundRect Shape(SKRect rect)
    {
        var shape = new SKRoundRect();
        shape.SetRectRadii(
            rect,
            [Corner("top-left"), Corner("top-right"), Corner("bottom-right"), Corner("bottom-left")]
        );
        return shape;

        SKPoint Corner(string name) =>
            new(
                style.Length($"border-{name}-radius", rect.Width) ?? 0,
                style.Length($"border-{name}-radius", rect.Height) ?? 0
            );
    }

    /// <summary>Background and border; all sides have the colour of the lowest.</summary>
    public void Paint(SKCanvas canvas, SKRect rect)
    {
        using var paint = new SKPaint { IsAntialias = true };
        using var outer = Shape(rect);
        if (style.ColorOf("background-color") is { } background)
        {
            paint.Color = background.ToSkia();
            canvas.DrawRoundRect(outer, paint);
        }
        // Read again without the padding, which Inset has already added in.
        var border = Edges.Of(side => BorderOf(style, side));
        if (border == default)
            return;
        using var inner = new SKRoundRect();
        // The inner corners are rounder by the thinnest side only: a radius of 10 with sides of 2
        // and 5 leaves 8.
        var thinnest = MathF.Min(
            MathF.Min(border.Left, border.Right),
            MathF.Min(border.Top, border.Bottom)
        );
        inner.SetRectRadii(
            new(
                rect.Left + border.Left,
                rect.Top + border.Top,
                rect.Right - border.Right,
                rect.Bottom - border.Bottom
            ),
            [.. outer.Radii.Select(radius => radius - new SKPoint(thinnest, thinnest))]
        );
        var color =
            style.ColorOf("border-bottom-color")
            ?? style.ColorOf("border-top-color")
            ?? style.ColorOf("border-left-color");
        paint.Color = (color ?? style.Color).ToSkia();
        canvas.Save();
        // Cutting out the inner shape leaves just the ring between the two, so the border's colour
        // doesn't cover the background. Restore lifts the clip for whatever is painted next.
        canvas.ClipRoundRect(inner, SKClipOperation.Difference, antialias: true);
        canvas.DrawRoundRect(outer, paint);
        canvas.Restore();
    }

    /// <summary>
    /// Without a visible style the width counts as 0, even if one is declared, so such a border
    /// takes no room either.
    /// </summary>
    private static float BorderOf(PageStyle style, string side) =>
        style[$"border-{side}-style"] is null or "none" or "hidden" or "initial"
            ? 0
            : style.Length($"border-{side}-width", 0) ?? MediumBorder;
}
