using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Heat.Barbecue;

/// <summary>
/// The lever sets the barbecue's level: dragged sideways it follows the finger, and a tap is one level more. It answers
/// only while there is a tool with food on it.
/// </summary>
/// <param name="scale">Degrees for each pixel.</param>
internal sealed class BarbecueLever(
    BarbecueComponent barbecue,
    AbsorberComponent absorber,
    IEventSystem events,
    float scale
)
{
    private const int MinIntensity = 0;
    private const int MaxIntensity = 3;
    private const float StartAngle = 45;
    private const float EndAngle = -45;
    private const float UnitAngle = (StartAngle - EndAngle) / MaxIntensity;

    /// <summary>Seconds for the whole way.</summary>
    private const float RotateDuration = 1;

    private readonly SerialDisposable movement = new();
    private float angle = StartAngle;
    private float draggedRight;
    private bool isDragging;

    private bool HasTool => barbecue.CurrentTool.Value.IsAlive();

    private bool HasFood => HasTool && absorber.Count > 0;

    /// <summary>Between two notches it isn't whole.</summary>
    private float Level => (StartAngle - angle) / UnitAngle;

    public IDisposable Listen()
    {
        var handle = barbecue.BBQHandle!.SceneObject.SinglePointer();
        return Disposable.Combine(
            handle.BeginDrag.Where(_ => HasFood).Subscribe(_ => BeginDrag()),
            handle.Drag.Where(_ => HasTool && isDragging).Subscribe(drag => Drag(drag.Delta.X)),
            // A click that follows a drag ends it, so the drag's own end finds nothing left to do.
            handle.Click.Merge(handle.EndDrag.Where(_ => isDragging)).Subscribe(_ => Release()),
            movement
        );
    }

    public void Reset()
    {
        barbecue.Intensity.Value = MinIntensity;
        if (!isDragging)
            MoveTo(StartAngle);
    }

    private void BeginDrag()
    {
        movement.Disposable = null;
        (draggedRight, isDragging) = (0, true);
    }

    private void Drag(float pixels)
    {
        draggedRight += pixels;
        Show(Math.Clamp(angle - scale * pixels, EndAngle, StartAngle));
        barbecue.Intensity.Value = (int)MathF.Ceiling(Level);
    }

    private void Release()
    {
        var wasDragged = isDragging;
        isDragging = false;
        if (!HasFood)
        {
            // The food went while the finger held the lever.
            if (wasDragged)
                Reset();
            return;
        }
        barbecue.Intensity.Value =
            !wasDragged ? (barbecue.Intensity.Value + 1) % (MaxIntensity + 1)
            : draggedRight > 0 ? (int)MathF.Ceiling(Level)
            : (int)MathF.Floor(Level);
        // Also when a newer movement cuts it short: the ratchet's sound ends by it.
        MoveTo(StartAngle - UnitAngle * barbecue.Intensity.Value)
            .OnKill(() => events.Publish(new BBQLeverMoveFinishedEvent()));
        events.Publish(new BBQLeverMoveStartedEvent());
    }

    private Tween MoveTo(float target)
    {
        var seconds = RotateDuration * MathF.Abs(angle - target) / (StartAngle - EndAngle);
        var tween = ValueTween.Of(angle, target, seconds, Show).EndingWith(barbecue);
        movement.Disposable = tween;
        return tween;
    }

    private void Show(float degrees)
    {
        angle = degrees;
        barbecue.BBQHandle!.LocalEulerAngles =
            angle == StartAngle ? barbecue.BBQHandleRotation : new(angle, 0, 0);
    }
}
