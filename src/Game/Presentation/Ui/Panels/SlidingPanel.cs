using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>Moves one panel between its two places.</summary>
internal sealed class SlidingPanel(UIMoveComponent panel) : IDisposable
{
    private readonly RectTransform rect = panel.Get<RectTransform>()!;
    private readonly UIMoveCorner restCorner = panel.Corner.Value;
    private float moveSeconds = panel.Duration;
    private Tween? move;

    public void Open(bool open) =>
        panel.Corner.Value = open
            ? Opposite(restCorner, panel.StartAxis == UIMoveAxis.Vertical)
            : restCorner;

    /// <summary>The next move takes no time.</summary>
    public void Hurry() => moveSeconds = 0;

    public void SlideTo(UIMoveCorner corner)
    {
        var isVertical = panel.StartAxis == UIMoveAxis.Vertical;
        var isHigh = isVertical ? IsUpper(corner) : IsRight(corner);
        var place = isHigh ? panel.Range.MaxValue : panel.Range.MinValue;
        var end = isVertical ? new Vector2(0, place) : new Vector2(place, 0);

        moveSeconds *=
            Vector2.Distance(rect.AnchoredPosition, end)
            / MathF.Abs(panel.Range.MaxValue - panel.Range.MinValue);
        // A move still under way jumps to its end, and the new one then takes its full time.
        move?.Kill(complete: true);
        move = ValueTween
            .Of(
                new Vector3(rect.AnchoredPosition, 0),
                new Vector3(end, 0),
                moveSeconds,
                at => rect.AnchoredPosition = new(at.X, at.Y)
            )
            .EndingWith(rect)
            .OnComplete(() =>
            {
                moveSeconds = panel.Duration;
                move = null;
            });
    }

    public void Dispose() => move?.Kill();

    private static UIMoveCorner Opposite(UIMoveCorner corner, bool isVertical) =>
        isVertical
            ? IsUpper(corner)
                ? UIMoveCorner.LowerLeft
                : UIMoveCorner.UpperLeft
            : IsRight(corner)
                ? UIMoveCorner.LowerLeft
                : UIMoveCorner.LowerRight;

    private static bool IsUpper(UIMoveCorner corner) => corner >= UIMoveCorner.UpperLeft;

    private static bool IsRight(UIMoveCorner corner) =>
        corner is UIMoveCorner.LowerRight or UIMoveCorner.UpperRight;
}
