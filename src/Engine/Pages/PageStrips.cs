using Saucepan.Engine.Drawing;

namespace Saucepan.Engine.Pages;

/// <summary>A page's picture in horizontal strips. Only those near the window exist; they are painted on pool threads.</summary>
internal sealed class PageStrips(Page page, PageFrame frame)
{
    /// <summary>In pixels of the screen.</summary>
    public const int StripHeight = 256;

    private const int SpareStrips = 2;

    private readonly Dictionary<int, Task<Texture>> strips = [];

    public Page Page => page;

    public PageFrame Frame => frame;

    public int PixelWidth { get; } = Math.Max(1, (int)MathF.Ceiling(frame.Width * frame.Scale));

    /// <summary>The first and the last strip that show when the page is scrolled that far.</summary>
    public (int First, int Last) Seen(float scroll) =>
        (
            Math.Max(0, StripAt(scroll)),
            Math.Min(StripAt(page.Height), StripAt(scroll + frame.Height))
        );

    /// <summary>Begins the strips that show, after them their neighbours, and drops those far from the window.</summary>
    public void Prepare(float scroll, bool waits)
    {
        var (first, last) = Seen(scroll);
        foreach (var index in strips.Keys)
            if (index < first - SpareStrips * 2 || index > last + SpareStrips * 2)
                strips.Remove(index);
        BeginMissing(first, last);
        for (var index = first; index <= last; index++)
            if (waits)
                strips[index].Wait();
            else if (!strips[index].IsCompleted)
                return;
        BeginMissing(
            Math.Max(0, first - SpareStrips),
            Math.Min(StripAt(page.Height), last + SpareStrips)
        );
    }

    /// <summary>Null until it is painted.</summary>
    public Texture? At(int index) =>
        strips.GetValueOrDefault(index) is { IsCompleted: true } strip ? strip.Result : null;

    private int StripAt(float y) => (int)MathF.Floor(y * frame.Scale / StripHeight);

    private void BeginMissing(int first, int last)
    {
        for (var index = first; index <= last; index++)
            if (!strips.ContainsKey(index))
                strips[index] = Begin(index);
    }

    private Task<Texture> Begin(int index) =>
        Task.Run(() =>
            Texture.Draw(
                PixelWidth,
                StripHeight,
                canvas =>
                {
                    var top = index * StripHeight / frame.Scale;
                    var bottom = top + StripHeight / frame.Scale;
                    canvas.Clear(page.Background.ToSkia());
                    canvas.Translate(0, -index * StripHeight);
                    canvas.Scale(frame.Scale);
                    foreach (var mark in page.Marks)
                        if (mark.Bottom + 1 >= top && mark.Top - 1 <= bottom)
                            mark.Paint(canvas);
                }
            )
        );
}
