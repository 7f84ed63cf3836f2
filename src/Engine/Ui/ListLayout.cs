using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Ui;

/// <summary>Stacks its active children from the top, each in its own size, and grows with them.</summary>
public sealed class ListLayout : Component, ILateUpdated
{
    [Persistent]
    public float Spacing { get; set; }

    /// <summary>Stays free above the first row and below the last.</summary>
    [Persistent]
    public float Margin { get; set; }

    /// <summary>
    /// Set: the list is at least as high as its parent, and this share of the spare room lies above the rows.
    /// </summary>
    [Persistent]
    public float? SpareAbove { get; set; }

    protected override void OnEnable() => Arrange();

    void ILateUpdated.OnLateUpdate() => Arrange();

    public void Arrange()
    {
        var height = 2 * Margin - Spacing;
        for (var i = 0; i < SceneObject.Children.Count; i++)
            if (RowAt(i) is { } row)
                height += row.Size.Y + Spacing;
        var room = SpareAbove == null ? 0 : SceneObject.Parent?.Get<RectTransform>()?.Size.Y ?? 0;
        var own = Get<RectTransform>()!;
        own.SizeDelta = own.SizeDelta with { Y = MathF.Max(height, room) };

        var top = Margin + MathF.Max(0, room - height) * (SpareAbove ?? 0);
        for (var i = 0; i < SceneObject.Children.Count; i++)
        {
            if (RowAt(i) is not { } row)
                continue;
            row.AnchorMin = row.AnchorMin with { Y = 1 };
            row.AnchorMax = row.AnchorMax with { Y = 1 };
            row.AnchoredPosition = row.AnchoredPosition with
            {
                Y = -top - row.Size.Y * (1 - row.Pivot.Y),
            };
            top += row.Size.Y + Spacing;
        }
    }

    private RectTransform? RowAt(int index) =>
        SceneObject.Children[index] is { ActiveSelf: true } child
            ? child.Get<RectTransform>()
            : null;
}
