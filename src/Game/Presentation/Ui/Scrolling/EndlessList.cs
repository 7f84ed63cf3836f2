using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Ui.Scrolling;

/// <summary>
/// A scroll view whose cells move from one end of the list to the other, so that it never ends. Steep swipes over a
/// cell scroll the list; shallower ones are the cell's own.
/// </summary>
internal sealed class EndlessList : IDisposable
{
    private const float SteepDegrees = 60;

    private readonly CompositeDisposable subscriptions = [];
    private readonly SerialDisposable coasting = new();
    private readonly ScrollView view;
    private readonly RectTransform content;
    private readonly RectTransform viewport;
    private readonly Vector2 cellSize;
    private readonly Vector2 spacing;
    private int firstIndex;
    private int lastIndex;
    private Vector2 velocity;

    public EndlessList(ScrollView view, GridLayout grid)
    {
        this.view = view;
        content = view.Content!;
        viewport = view.Viewport ?? view.Get<RectTransform>()!;
        view.IsEndless = true;
        grid.Arrange();
        grid.Enabled = false;
        cellSize = Cell(0).Size;
        spacing = grid.Spacing;
        lastIndex = content.SceneObject.Children.Count - 1;
        subscriptions.Add(coasting);

        var pointer = view.SceneObject.Pointer();
        pointer.BeginDrag.Subscribe(_ => Recycle()).AddTo(subscriptions);
        pointer.Drag.Subscribe(_ => Recycle()).AddTo(subscriptions);
        pointer.EndDrag.Subscribe(_ => Coast()).AddTo(subscriptions);
        foreach (var cell in content.SceneObject.Children)
            Listen(cell.Pointer());
    }

    public void Dispose() => subscriptions.Dispose();

    private RectTransform Cell(int index) =>
        content.SceneObject.Children[index].Get<RectTransform>()!;

    private void Listen(PointerStreams cell)
    {
        var swipes = false;
        cell.BeginDrag.Subscribe(pointer =>
            {
                if (IsSteep(pointer.Way))
                {
                    swipes = true;
                    pointer.CancelClick();
                    view.OnPointerBeginDrag(pointer);
                }
                Recycle();
            })
            .AddTo(subscriptions);
        cell.Drag.Subscribe(pointer =>
            {
                if (swipes)
                    view.OnPointerDrag(pointer);
                Recycle();
            })
            .AddTo(subscriptions);
        cell.EndDrag.Subscribe(pointer =>
            {
                if (swipes)
                    view.OnPointerEndDrag(pointer);
                swipes = false;
                Coast();
            })
            .AddTo(subscriptions);
    }

    private static bool IsSteep(Vector2 way) =>
        way != Vector2.Zero
        && MathF.Abs(MathF.Asin(Vector2.Normalize(way).Y)) * 180 / MathF.PI > SteepDegrees;

    /// <summary>Follows the list as it runs down; once it rests, the content goes back to its place unnoticed.</summary>
    private void Coast()
    {
        Recycle();
        coasting.Disposable = Observable
            .EveryUpdate()
            .Subscribe(_ =>
            {
                if (view.Velocity.Length() > 1)
                {
                    if (velocity == view.Velocity)
                        return;
                    velocity = view.Velocity;
                    Recycle();
                    return;
                }
                coasting.Disposable = null;
                var shift = content.AnchoredPosition - viewport.AnchoredPosition;
                content.AnchoredPosition = viewport.AnchoredPosition;
                for (var i = 0; i < content.SceneObject.Children.Count; i++)
                    Cell(i).AnchoredPosition += shift;
                view.Velocity = Vector2.Zero;
            });
    }

    /// <summary>Moves at most one cell from one end to the other, to wherever a gap has opened.</summary>
    private void Recycle()
    {
        var count = content.SceneObject.Children.Count;
        var first = Cell(firstIndex);
        var last = Cell(lastIndex);
        var place = viewport.Transform.InverseTransformPoint(first.Transform.Position);
        var step = view.Horizontal
            ? new Vector2(cellSize.X + spacing.X, 0)
            : new Vector2(0, -cellSize.Y - spacing.Y);
        if (view.Horizontal && place.X >= 0 || view.Vertical && place.Y <= 0)
        {
            firstIndex = lastIndex;
            lastIndex = (lastIndex > 0 ? lastIndex : count) - 1;
            last.AnchoredPosition = first.AnchoredPosition - step;
        }
        else if (view.Horizontal && place.X < -cellSize.X || view.Vertical && place.Y > cellSize.Y)
        {
            lastIndex = firstIndex;
            firstIndex = firstIndex == count - 1 ? 0 : firstIndex + 1;
            first.AnchoredPosition = last.AnchoredPosition + step;
        }
    }
}
