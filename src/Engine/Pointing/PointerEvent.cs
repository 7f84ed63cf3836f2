using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;

namespace Saucepan.Engine.Pointing;

/// <summary>What lies under a finger, seen by which camera; screen elements need none.</summary>
public readonly record struct PointerHit(
    SceneObject? Object,
    Vector3 Point = default,
    float Distance = 0,
    Camera? Camera = null
);

/// <summary>
/// One finger, or the mouse, from press to release. The record lives as long as the press and follows the finger, so
/// that who keeps it can always ask where the finger is now.
/// </summary>
public sealed class PointerEvent
{
    internal PointerEvent(int finger, Vector2 position)
    {
        Finger = finger;
        Position = PressPosition = NextPosition = NewestPosition = position;
    }

    /// <summary>0 is the first finger, or the mouse.</summary>
    public int Finger { get; }

    /// <summary>On the logical screen.</summary>
    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; }

    /// <summary>The move since the last tick.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>
    /// The whole way since the press. It tells where a slow finger pulls, which within a single tick does little but
    /// tremble.
    /// </summary>
    public Vector2 Way => Position - PressPosition;

    public bool IsDown { get; internal set; } = true;

    /// <summary>The window went away while it was down. Nobody lifted it, so nothing is meant by its release.</summary>
    public bool IsCutOff { get; internal set; }

    /// <summary>It has moved too far for a mere tap, and something has taken the drag.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>What lies under the finger now.</summary>
    public PointerHit Hit { get; internal set; }

    /// <summary>What lay under it when it was pressed.</summary>
    public PointerHit PressHit { get; internal set; }

    /// <summary>The object that gets the release.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>The object that gets the drag.</summary>
    public SceneObject? Dragged { get; internal set; }

    /// <summary>
    /// Rules say here what the finger carries. The window draws it where the finger is at that moment, so that it never
    /// lags behind.
    /// </summary>
    public SceneObject? Carried { get; set; }

    /// <summary>Where the finger was last seen, which may be later than this tick. For drawing only.</summary>
    public Vector2 NewestPosition { get; internal set; }

    internal Vector2 NextPosition { get; set; }

    internal bool IsNew { get; set; } = true;

    internal bool IsLifting { get; set; }

    /// <summary>The object that was told that the finger has come.</summary>
    internal SceneObject? Entered { get; set; }

    /// <summary>The object that is told when the finger goes.</summary>
    internal SceneObject? Leaving { get; set; }

    /// <summary>The object that gets the click if the finger is lifted over it.</summary>
    internal SceneObject? Clickable { get; set; }

    /// <summary>Whether the other finger drags already: what it carries must ignore this one, or would be torn away.</summary>
    public bool IsSecondTo(PointerEvent? finger) =>
        finger is { IsDragging: true } && finger != this;

    /// <summary>This press has become something else, such as a swipe: nobody gets a click for it.</summary>
    public void CancelClick() => Clickable = null;

    /// <summary>Lifted over this object, the finger would click it. Whoever takes the drag takes the click from others.</summary>
    public bool MayClick(SceneObject thing) =>
        thing == Clickable && (!IsDragging || Dragged == thing);
}
