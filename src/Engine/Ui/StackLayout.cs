/*
 * Arranges on enabling and again in each late update, so changed children are picked up without a
 * call. Arrange walks the active children in order and carries a running edge, which PlaceBeside
 * or PlaceBelow takes as the start and returns as the item's far end. The last edge also gives the
 * stack's own length.
 */
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Places its children one below, or beside, the other; they keep their own sizes.</summary>
public sealed class StackLayout : Component, ILateUpdated
{
    [Persistent]
    public bool IsHorizontal { get; set; }

    [Persistent]
    public float Spacing { get; set; }

    /// <summary>Room kept free on every side.</summary>
    [Persistent]
    public float Padding { get; set; }

    /// <summary>Across the stack: 0 left or bottom, 0.5 in the middle, 1 right or top.</summary>
    [Persistent]
    public float Alignment { get; set; } = 0.5f;

    /// <summary>Makes its own rectangle as long as the stack.</summary>
    [Persistent]
    public bool FitsContent { get; set; }

    protected override void OnEnable() => Arrange();

    void ILateUpdated.OnLateUpdate() => Arrange();

    public void Arrange()
    {
        var end = Padding;
        for (var i = 0; i < SceneObject.Children.Count; i++)
        {
            var child = SceneObject.Children[i];
            if (!child.ActiveSelf || child.Get<RectTransform>() is not { } item)
                continue;
            // No gap comes before the first item. With Padding 10, Spacing 5 and heights 20 and
            // 30, items start at 10 and 35.
            if (end > Padding)
                end += Spacing;
            end = IsHorizontal ? PlaceBeside(item, end) : PlaceBelow(item, end);
        }
        // SizeDelta equals the length only where its own anchors coincide along the stack.
        if (FitsContent && Get<RectTransform>() is { } own)
            own.SizeDelta = IsHorizontal
                ? own.SizeDelta with
                {
                    X = end + Padding,
                }
                : own.SizeDelta with
                {
                    Y = end + Padding,
                };
    }

    private float PlaceBeside(RectTransform item, float start)
    {
        // Joined anchors make Size equal SizeDelta, so set them before reading Size.
        item.AnchorMin = item.AnchorMax = new(0, Alignment);
        // Padding pushes inwards: added at Alignment 0, cancelled at 0.5, subtracted at 1.
        item.AnchoredPosition = new(
            start + item.Pivot.X * item.Size.X,
            (item.Pivot.Y - Alignment) * item.Size.Y + Padding * (1 - 2 * Alignment)
        );
        return start + item.Size.X;
    }

    private float PlaceBelow(RectTransform item, float start)
    {
        item.AnchorMin = item.AnchorMax = new(Alignment, 1);
        // Y points up: start 10, height 20 and pivot 0.5 give -20.
        item.AnchoredPosition = new(
            (item.Pivot.X - Alignment) * item.Size.X + Padding * (1 - 2 * Alignment),
            -start + (item.Pivot.Y - 1) * item.Size.Y
        );
        return start + item.Size.Y;
    }
}
