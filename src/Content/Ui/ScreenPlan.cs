using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Ui.Panels;

namespace Saucepan.Content.Ui;

/// <summary>A place on the screen: an offset from a corner, or from any other share of the screen's size.</summary>
public readonly record struct ScreenSpot(Vector2 Anchor, Vector2 Offset);

/// <summary>
/// Where buttons and trays are, at every station and in every window from 4:3 to 13:6. The screen is 800 high.
/// <code>
///   ┌ reset, exit ── top tools, purse ──────┐
///   │ tray                             tool │
///   │ tray           the vessel        tool │
///   │ tray                             tool │
///   └ back, undo ───────────── next, accept ┘
/// </code>
/// In the widest windows exit and reset are inset, see <see cref="PanelAdaptionSystem"/>. The others stay in line with the
/// trays, which slide out of the edge.
/// </summary>
public static class ScreenPlan
{
    /// <summary>The width of the strip for the trays at the left edge, and of that for tools at the right.</summary>
    public const float Strip = 130;

    public const int TrayCount = 5;
    public const float TraySize = 100;

    /// <summary>From the middle of one tray or tool button to the next.</summary>
    public const float Spacing = 106;

    /// <summary>Every way back, of which only one shows at a time: to the overview, a stage back, undo.</summary>
    public static readonly ScreenSpot Back = new(new(0, 0), new(Strip / 2, 70));

    /// <summary>Next, serving and accept.</summary>
    public static readonly ScreenSpot Next = new(new(1, 0), new(-78, 82));

    /// <summary>Exit at the table, reset in the overview.</summary>
    public static readonly ScreenSpot Leave = new(new(0, 1), new(Strip / 2, -62));

    /// <summary>The purse's upper right corner. It is close to the score: farther right it would cover Moku's tall hat.</summary>
    public static readonly ScreenSpot Purse = new(new(.5f, 1), new(388, -12));

    /// <summary>The middle of a tray, counted from the top.</summary>
    public static ScreenSpot Tray(int index) =>
        new(new(0, .5f), new(Strip / 2, -InRow(index, TrayCount)));

    /// <summary>The middle of one of up to five tool buttons along the right edge, counted from the top.</summary>
    public static ScreenSpot Tool(int index, int count) =>
        new(new(1, .5f), new(-Strip / 2, 14 - InRow(index, count)));

    public static SceneObject At(this SceneObject element, ScreenSpot spot) =>
        element.At(spot.Anchor, spot.Offset);

    private static float InRow(int index, int count) => (index - (count - 1) / 2f) * Spacing;
}
