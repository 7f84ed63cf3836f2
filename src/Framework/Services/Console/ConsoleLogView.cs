/*
 * Draws the log history through a small pool of reused row labels. Each late update fits the
 * content's height and scroll to the history's range, matches the pool to the view's height and
 * then shows the lines from the topmost one in sight. A click goes the other way, from a height to
 * a line number, and raises OnEntryTapped. TavConsole.History must be loaded before either
 * happens.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;

namespace Tav.Base;

/// <summary>
/// The content of the console's scroll view, as high as all lines together. Only the lines in sight have a row, and a
/// line keeps its row while it scrolls, so that it is drawn once. Scrolled to its end, it follows new lines.
/// </summary>
public sealed class ConsoleLogView : Behaviour, ILateUpdated, IPointerClick
{
    public const float RowHeight = 22;

    private readonly List<(Text Label, LogEntry? Entry)> rows = [];
    /// <summary>
    /// Number of the line at the content's top edge, as of the last FitContent.
    /// </summary>
    private long first;
    private float furthestScroll;

    public event Action<LogEntry>? OnEntryTapped;

    /// <summary>An inactive row to be copied.</summary>
    [Persistent]
    public SceneObject RowTemplate { get; set; } = null!;

    private RectTransform Own => Get<RectTransform>()!;

    private float Scroll
    {
        get => Own.AnchoredPosition.Y;
        set => Own.AnchoredPosition = new(0, value);
    }

    public void ScrollToEnd() => Scroll = furthestScroll;

    void IPointerClick.OnPointerClick(PointerEvent pointer)
    {
        // Rows lie at negative heights below the top edge, hence the minus: a point at -50 is line
        // first + 2. Past the last line the history gives null and nothing is raised.
        if (
            TavConsole.History![first + (long)(-Own.PointUnder(pointer).Y / RowHeight)] is { } entry
        )
            OnEntryTapped?.Invoke(entry);
    }

    void ILateUpdated.OnLateUpdate()
    {
        var history = TavConsole.History!;
        var viewHeight = SceneObject.Parent!.Get<RectTransform>()!.Size.Y;
        FitContent(history.Range, viewHeight);
        // Two more rows than fit whole, for the lines cut off at the edges: a height of 100 gives
        // 4 + 2 = 6.
        var inSight = (int)(viewHeight / RowHeight) + 2;
        while (rows.Count != inSight)
            AddOrRemoveRow(inSight);
        var top = first + (long)MathF.Max(0, Scroll / RowHeight);
        for (var number = top; number < top + rows.Count; number++)
            Show(number, history[number]);
    }

    private void FitContent((long First, long End) range, float viewHeight)
    {
        var height = (range.End - range.First) * RowHeight;
        var furthest = MathF.Max(0, height - viewHeight);
        // Lines that fell out of the history shorten the content from above. Taking their height
        // off the scroll keeps the same lines in sight; three dropped lines take off 66.
        var dropped = (range.First - first) * RowHeight;
        // Compared with the previous end, so this must come before furthestScroll is replaced. One
        // unit short still counts as the end.
        var wasAtEnd = Scroll >= furthestScroll - 1;
        if (dropped > 0 || furthest != furthestScroll)
            Scroll = wasAtEnd ? furthest : Math.Clamp(Scroll - dropped, 0, furthest);
        (first, furthestScroll) = (range.First, furthest);
        Own.SizeDelta = Own.SizeDelta with { Y = height };
    }

    private void AddOrRemoveRow(int wanted)
    {
        if (rows.Count > wanted)
        {
            rows[^1].Label.SceneObject.Destroy();
            rows.RemoveAt(rows.Count - 1);
            return;
        }
        var row = RowTemplate.Copy();
        row.SetParent(SceneObject, keepWorldPose: false);
        row.SetActive(true);
        rows.Add((row.Get<Text>()!, null));
    }

    private void Show(long number, LogEntry? entry)
    {
        var slot = (int)(number % rows.Count);
        var (label, shown) = rows[slot];
        label.Get<RectTransform>()!.AnchoredPosition = new(0, (first - number) * RowHeight);
        if (ReferenceEquals(entry, shown))
            return;
        rows[slot] = (label, entry);
        label.Content = entry == null ? "" : ConsoleTexts.Row(entry);
    }
}
