using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Pointing;

/// <summary>
/// Fingers on the screen, and the mouse as one of them. The window, scripts and tests feed it through
/// <see cref="Press"/>, <see cref="Move"/> and <see cref="Release"/>; once a tick it tells whoever lies under them.
/// </summary>
public sealed class Pointer
{
    /// <summary>How far a finger may slip, on the logical screen, before it drags.</summary>
    public const float DragThreshold = 12;

    private readonly List<Input> inputs = [];
    private readonly List<PointerEvent> fingers = [];
    private readonly Queue<(Vector2 Position, float Notches)> wheelTurns = new();
    private readonly PointerTargets targets;

    internal Pointer(World world)
    {
        targets = new(world);
        world.Paused += paused =>
        {
            if (paused)
                LiftAll();
        };
    }

    /// <summary>All fingers on the screen, in the order of their presses; lifted ones until the end of the tick.</summary>
    public IReadOnlyList<PointerEvent> Fingers => fingers;

    /// <summary>Whether a finger carries it.</summary>
    public bool Carries(SceneObject thing)
    {
        foreach (var finger in fingers)
            if (finger.IsDown && finger.Carried == thing)
                return true;
        return false;
    }

    /// <summary>The first finger came down in this tick.</summary>
    public bool WentDown { get; private set; }

    /// <summary>The first finger was lifted in this tick.</summary>
    public bool WentUp { get; private set; }

    /// <summary>What the last press chose: the object that would get its click.</summary>
    public SceneObject? Selected { get; private set; }

    /// <summary>Off: a press is ignored while another finger is down.</summary>
    public bool MultiTouchEnabled { get; set; } = true;

    /// <summary>The camera through which fingers reach into the world.</summary>
    public Camera? Eye => Raycasters.Find(static eye => eye.Get<Camera>() != null)?.Get<Camera>();

    internal List<PointerRaycaster> Raycasters => targets.Raycasters;

    public void Press(int finger, Vector2 position) => Feed(finger, Act.Press, position);

    public void Move(int finger, Vector2 position) => Feed(finger, Act.Move, position);

    public void Release(int finger, Vector2 position) => Feed(finger, Act.Release, position);

    /// <summary>For the nearest <see cref="IWheel"/> at or above what lies there.</summary>
    public void TurnWheel(Vector2 position, float notches) =>
        wheelTurns.Enqueue((position, notches));

    /// <summary>What a finger would touch at this point of the logical screen.</summary>
    public PointerHit Look(Vector2 position) => targets.Find(position);

    internal void Run()
    {
        // A finger that went with the window was lifted between two ticks, where nobody looks.
        (WentDown, WentUp) = (false, fingers is [{ IsCutOff: true }, ..]);
        fingers.RemoveAll(static finger => !finger.IsDown);
        var known = fingers.Count;
        TakeInputs();
        for (var i = 0; i < known; i++)
            Follow(fingers[i]);
        for (var i = known; i < fingers.Count; i++)
            Begin(fingers[i]);
        while (wheelTurns.TryDequeue(out var turn))
            Look(turn.Position).Object?.GetInParents<IWheel>()?.OnWheel(turn.Notches);
    }

    private void Feed(int finger, Act act, Vector2 position)
    {
        if (Find(finger) is { } held)
            held.NewestPosition = position;
        inputs.Add(new(finger, act, position));
    }

    /// <summary>
    /// Sums up what each finger did. A press ends its finger's tick, and so does a release: what follows waits, so that
    /// the quickest tap still takes two ticks.
    /// </summary>
    private void TakeInputs()
    {
        var kept = 0;
        for (var i = 0; i < inputs.Count; i++)
        {
            var input = inputs[i];
            var finger = Find(input.Finger);
            if (finger is { IsNew: true } or { IsLifting: true } || IsWaiting(input.Finger, kept))
                inputs[kept++] = input;
            else if (finger != null)
            {
                finger.NextPosition = input.Position;
                finger.IsLifting = input.Act == Act.Release;
            }
            else if (
                input.Act == Act.Press
                && (MultiTouchEnabled || fingers.TrueForAll(static other => other.IsLifting))
            )
                fingers.Add(new(input.Finger, input.Position));
        }
        inputs.RemoveRange(kept, inputs.Count - kept);
    }

    private bool IsWaiting(int finger, int kept)
    {
        for (var i = 0; i < kept; i++)
            if (inputs[i].Finger == finger)
                return true;
        return false;
    }

    private PointerEvent? Find(int number)
    {
        foreach (var finger in fingers)
            if (finger.Finger == number && finger.IsDown)
                return finger;
        return null;
    }

    private void Begin(PointerEvent finger)
    {
        finger.IsNew = false;
        WentDown |= finger == fingers[0];
        var hit = targets.Find(finger.Position);
        finger.PressHit = hit;
        Hover(finger, hit);
        var dragged = PointerEventKind.DragListener(hit.Object);
        if (IsHeld(dragged))
            return;
        // Before anybody is told: what vanishes when it is pressed doesn't leave the rest to what lies below it.
        finger.Pressed = PointerEventKind.Up.Listener(hit.Object);
        finger.Clickable = PointerEventKind.Click.Listener(hit.Object);
        finger.Dragged = dragged;
        Selected = finger.Clickable;
        PointerEventKind.Down.Tell(PointerEventKind.Down.Listener(hit.Object), finger);
    }

    /// <summary>By a finger that shares it with no other.</summary>
    private bool IsHeld(SceneObject? thing) =>
        thing?.Get<PointerStreams>() is { IsForOneFinger: true }
        && fingers.Exists(finger => finger.IsDown && finger.Dragged == thing);

    private void Follow(PointerEvent finger)
    {
        finger.Delta = finger.NextPosition - finger.Position;
        finger.Position = finger.NextPosition;
        Hover(finger, targets.Find(finger.Position));
        if (
            finger is { IsDragging: false, Dragged: not null }
            && Vector2.Distance(finger.Position, finger.PressPosition) >= DragThreshold
        )
        {
            finger.IsDragging = true;
            PointerEventKind.BeginDrag.Tell(finger.Dragged, finger);
        }
        if (finger.IsDragging && finger.Delta != Vector2.Zero)
            PointerEventKind.Drag.Tell(finger.Dragged, finger);
        if (finger.IsLifting)
            Lift(finger, PointerEventKind.Click.Listener(finger.Hit.Object));
    }

    private void Lift(PointerEvent finger, SceneObject? clicked)
    {
        WentUp |= finger == fingers[0];
        finger.IsDown = false;
        PointerEventKind.Up.Tell(finger.Pressed, finger);
        if (clicked != null && finger.MayClick(clicked))
            PointerEventKind.Click.Tell(clicked, finger);
        if (finger.IsDragging)
            PointerEventKind.EndDrag.Tell(finger.Dragged, finger);
        finger.IsDragging = false;
        Hover(finger, default);
    }

    /// <summary>The window goes away, and with it every finger; nothing is clicked by that.</summary>
    private void LiftAll()
    {
        inputs.Clear();
        foreach (var finger in fingers.ToArray())
            if (finger.IsDown)
            {
                finger.IsCutOff = true;
                Lift(finger, clicked: null);
            }
    }

    private static void Hover(PointerEvent finger, PointerHit hit)
    {
        var stays = finger.Hit.Object == hit.Object;
        finger.Hit = hit;
        // Noted while the finger is there: by the next tick the object may have vanished.
        var left = finger.Leaving;
        finger.Leaving = PointerEventKind.Exit.Listener(hit.Object);
        if (stays)
            return;
        if (left != finger.Leaving)
            PointerEventKind.Exit.Tell(left, finger);
        var before = finger.Entered;
        finger.Entered = PointerEventKind.Enter.Listener(hit.Object);
        if (before != finger.Entered)
            PointerEventKind.Enter.Tell(finger.Entered, finger);
    }

    private enum Act
    {
        Press,
        Move,
        Release,
    }

    private readonly record struct Input(int Finger, Act Act, Vector2 Position);
}
