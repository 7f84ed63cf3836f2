/*
 * Turns edge insets into a rectangle's offsets and back. The right and top insets are stored
 * negated: SetRect(10, 20, 30, 40) gives OffsetMin (10, 40) and OffsetMax (-30, -20), and RightTop
 * returns (30, 20).
 */
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Foundation.Values;

/// <summary>How far a rectangle's edges stand inside its anchors.</summary>
public static class RectTransformExtensions
{
    public static void SetRect(
        this RectTransform rect,
        float left,
        float top,
        float right,
        float bottom
    )
    {
        rect.OffsetMin = new(left, bottom);
        rect.OffsetMax = new(-right, -top);
    }

    public static Vector2 LeftBottom(this RectTransform rect) => rect.OffsetMin;

    public static Vector2 RightTop(this RectTransform rect) => -rect.OffsetMax;
}
