using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;

namespace Saucepan.Game.Presentation.Ui.Panels;

/// <summary>Turns one target about one centre. Angles grow clockwise, as the child sees it.</summary>
internal sealed class Dial : IDisposable
{
    private const float Degrees = 180 / MathF.PI;

    private readonly CompositeDisposable subscriptions = [];
    private readonly SerialDisposable settling = new();
    private readonly RotatePanelComponent panel;
    private readonly RectTransform center;
    private readonly Transform target;
    private readonly Func<Camera> camera;
    private Vector2 direction;
    private float step;
    private float angle;

    public Dial(
        RotatePanelComponent panel,
        RectTransform center,
        Transform target,
        Func<Camera> camera
    )
    {
        (this.panel, this.center, this.target, this.camera) = (panel, center, target, camera);
        var pointer = panel.SceneObject.SinglePointer();
        pointer.BeginDrag.Subscribe(Grip).AddTo(subscriptions);
        pointer.Drag.Subscribe(Turn).AddTo(subscriptions);
        pointer.EndDrag.Subscribe(_ => Settle()).AddTo(subscriptions);
        subscriptions.Add(settling);
    }

    public void Dispose() => subscriptions.Dispose();

    private void Grip(PointerEvent pointer)
    {
        settling.Disposable = null;
        direction = Clockwise(Towards(pointer));
    }

    private void Turn(PointerEvent pointer)
    {
        var towards = Towards(pointer);
        step = MathF.Asin(Math.Clamp(Vector2.Dot(towards, direction), -1, 1)) * Degrees;
        var wanted = Math.Clamp(angle + step, -360, 360);
        if (wanted < panel.range.MinValue || wanted > panel.range.MaxValue)
            step = MathF.CopySign(
                MathF.Min(AngleToLimit(panel.range.MinValue), AngleToLimit(panel.range.MaxValue)),
                step
            );
        angle = Math.Clamp(angle + step, -360, 360);
        TurnTarget(step);
        direction = Clockwise(towards);
    }

    /// <summary>Goes on to the next notch in the direction of the last turn.</summary>
    private void Settle()
    {
        float spacing = panel.spacing;
        var notch = MathF.Truncate(angle / spacing);
        if (notch != angle / spacing && step != 0)
            notch += MathF.Sign(step);
        var goal = Math.Clamp(
            notch * spacing,
            spacing * MathF.Truncate(panel.range.MinValue / spacing),
            spacing * MathF.Truncate(panel.range.MaxValue / spacing)
        );
        settling.Disposable = Observable
            .EveryUpdate()
            .TakeWhile(_ => angle != goal)
            .Subscribe(_ =>
            {
                var way = MathF.IEEERemainder(goal - angle, 360);
                var next = angle + way * MathF.Min(1, panel.smooth * Clock.Delta);
                if (MathF.Abs(goal - next) < 0.1f)
                    next = goal;
                TurnTarget(next - angle);
                angle = next;
            });
    }

    private Vector2 Towards(PointerEvent pointer)
    {
        var way = pointer.Position - center.PlaceOnScreen(camera());
        return way == Vector2.Zero ? way : Vector2.Normalize(way);
    }

    private static Vector2 Clockwise(Vector2 way) => new(way.Y, -way.X);

    private float AngleToLimit(float limit)
    {
        var up = Vector3.Transform(center.Transform.Up, About(limit));
        var cos = Math.Clamp(Vector3.Dot(target.Up, up), -1, 1);
        return MathF.Acos(cos) * Degrees;
    }

    private void TurnTarget(float degrees)
    {
        var turn = About(degrees);
        var pivot = center.Transform.Position;
        target.Position = pivot + Vector3.Transform(target.Position - pivot, turn);
        target.Rotation = turn * target.Rotation;
    }

    // Elements face the child, so clockwise is about the axis that leads away.
    private Quaternion About(float degrees) =>
        Engine.Objects.Turn.About(-center.Transform.Forward, degrees);
}
