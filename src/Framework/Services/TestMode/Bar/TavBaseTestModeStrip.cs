using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Tav.Base.Tweening;

namespace Tav.Base;

/// <summary>
/// The part of the control bar that moves. It rests on the top edge of its parent, or turned on a side edge, and stays
/// clear of the console. Its parent's pivot and its own anchor are the middle of that top edge. Its own pivot is its
/// middle, so that only its lower half is on the screen.
/// </summary>
public sealed class TavBaseTestModeStrip : Behaviour
{
    /// <summary>The open console covers the screen's height divided by this.</summary>
    public const float ConsoleHeightFactor = 2.3f;

    private const float UnitsPerSecond = 500;
    private const float ShortestMoveSeconds = 2;

    private Vector2 dragPositionOffset;
    private Place chosen;
    private bool isTurned;
    private bool hasConsoleMovedContent;

    private RectTransform ContentTransform => Get<RectTransform>()!;

    private RectTransform ControlsTransform => SceneObject.Parent!.Get<RectTransform>()!;

    private Area Room => ControlsTransform.Rect;

    private float HalfWidth => ContentTransform.Size.X / 2;

    private float ConsoleHeight => Room.Height / ConsoleHeightFactor;

    private bool WouldBeCovered =>
        chosen.Degrees == 0 || MathF.Abs(chosen.Position.Y) < ConsoleHeight + HalfWidth;

    public void Grab(PointerEvent pointer)
    {
        TavTweenTransform.StopAll(ContentTransform);
        var press = ControlsTransform.Transform.InverseTransformPoint(
            new(pointer.PressPosition, 0)
        );
        dragPositionOffset = new Vector2(press.X, press.Y) - ContentTransform.AnchoredPosition;
    }

    public void Follow(PointerEvent pointer) =>
        ContentTransform.AnchoredPosition =
            ControlsTransform.PointUnder(pointer) - dragPositionOffset;

    public void SnapToEdge()
    {
        var at = ContentTransform.AnchoredPosition;
        var sideGap =
            Room.Right - MathF.Abs(at.X) - (isTurned ? ContentTransform.Size.Y / 2 : HalfWidth);
        var topGap = MathF.Abs(at.Y) - (isTurned ? HalfWidth : 0);
        Settle(sideGap < topGap ? OnSide(at, keepFree: 0) : OnTop(at));
        hasConsoleMovedContent = false;
    }

    public void HandleOnConsoleToggled(bool isVisible)
    {
        if (isVisible && WouldBeCovered)
        {
            hasConsoleMovedContent = true;
            MoveTo(OnSide(ContentTransform.AnchoredPosition, ConsoleHeight));
        }
        else if (!isVisible && hasConsoleMovedContent)
            MoveTo(chosen);
    }

    protected override void OnEnable()
    {
        ControlsTransform.Resized += KeepOnEdge;
        KeepOnEdge();
    }

    protected override void OnDisable() => ControlsTransform.Resized -= KeepOnEdge;

    /// <summary>A narrower window would leave it outside.</summary>
    private void KeepOnEdge()
    {
        if (chosen != default || isTurned)
            Settle(
                chosen.Degrees == 0 ? OnTop(chosen.Position) : OnSide(chosen.Position, keepFree: 0)
            );
    }

    private void Settle(Place place)
    {
        chosen = place;
        MoveTo(
            TavConsole.IsVisible && WouldBeCovered
                ? OnSide(ContentTransform.AnchoredPosition, ConsoleHeight)
                : place
        );
    }

    private Place OnTop(Vector2 near) =>
        new(new(Clamp(near.X, Room.X + HalfWidth, Room.Right - HalfWidth), 0), 0);

    /// <param name="keepFree">How much of the edge, from the top.</param>
    private Place OnSide(Vector2 near, float keepFree)
    {
        var y = Clamp(near.Y, HalfWidth - Room.Height, -keepFree - HalfWidth);
        return near.X > 0 ? new(new(Room.Right, y), -90) : new(new(Room.X, y), 90);
    }

    // Math.Clamp throws where the room is too small.
    private static float Clamp(float value, float min, float max) =>
        MathF.Max(min, MathF.Min(value, max));

    private void MoveTo(Place place)
    {
        TavTweenTransform.StopAll(ContentTransform);
        isTurned = place.Degrees != 0;
        Get<TopBar>()!.Enabled = !isTurned;
        Transform.LocalEulerAngles = new(0, 0, place.Degrees);
        var distance = Vector2.Distance(ContentTransform.AnchoredPosition, place.Position);
        ContentTransform.TavMoveLocal(
            place.Position,
            MathF.Max(distance / UnitsPerSecond, ShortestMoveSeconds),
            TavTweenEaseType.ElasticOut,
            null
        );
    }

    private readonly record struct Place(Vector2 Position, float Degrees);
}
