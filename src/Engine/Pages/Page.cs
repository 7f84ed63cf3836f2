using Saucepan.Engine.Drawing;
using SkiaSharp;

namespace Saucepan.Engine.Pages;

/// <summary>A page set for one width. It counts in CSS pixels from its upper left corner, and never changes once it shows.</summary>
public sealed class Page
{
    public string Title { get; internal set; } = "";

    /// <summary>All its writing, a line for each paragraph.</summary>
    public string Text { get; internal set; } = "";

    public int PictureCount { get; internal set; }

    /// <summary>A link that wraps has several.</summary>
    public List<PageLink> Links { get; } = [];

    internal float Height { get; set; }

    internal Color Background { get; set; } = Color.White;

    /// <summary>From the back to the front.</summary>
    internal List<PageMark> Marks { get; } = [];
}

/// <param name="Href">As the page wrote it.</param>
public sealed record PageLink(string Href, SKRect Box);

/// <summary>Something to paint, and the rows that it touches.</summary>
internal readonly record struct PageMark(float Top, float Bottom, Action<SKCanvas> Paint);

/// <summary>The window onto a page, in CSS pixels.</summary>
/// <param name="Scale">Pixels of the screen for each of them.</param>
internal readonly record struct PageFrame(float Width, float Height, float Scale);
