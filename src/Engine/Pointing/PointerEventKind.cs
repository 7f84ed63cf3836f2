/*
 * Finds who listens for a pointer event and calls them. Listener climbs from an object through its
 * parents to the nearest one that hears the kind, while Tell calls the hearing components of just
 * the object it is given. Each static instance ties a listener interface to the matching stream of
 * PointerStreams. Nobody's interest is stored: it is worked out at each call, so enabling a
 * component or subscribing to a stream counts from the next question on.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Pointing;

/// <summary>One kind of pointer event: who listens for it, and how they are told.</summary>
internal abstract class PointerEventKind
{
    public static readonly PointerEventKind Enter = new PointerEventKind<IPointerEnter>(
        static s => s.Enter,
        static (listener, pointer) => listener.OnPointerEnter(pointer)
    );
    public static readonly PointerEventKind Down = new PointerEventKind<IPointerDown>(
        static s => s.Down,
        static (listener, pointer) => listener.OnPointerDown(pointer)
    );
    public static readonly PointerEventKind BeginDrag = new PointerEventKind<IPointerBeginDrag>(
        static s => s.BeginDrag,
        static (listener, pointer) => listener.OnPointerBeginDrag(pointer)
    );
    public static readonly PointerEventKind Drag = new PointerEventKind<IPointerDrag>(
        static s => s.Drag,
        static (listener, pointer) => listener.OnPointerDrag(pointer)
    );
    public static readonly PointerEventKind Up = new PointerEventKind<IPointerUp>(
        static s => s.Up,
        static (listener, pointer) => listener.OnPointerUp(pointer)
    );
    public static readonly PointerEventKind Click = new PointerEventKind<IPointerClick>(
        static s => s.Click,
        static (listener, pointer) => listener.OnPointerClick(pointer)
    );
    public static readonly PointerEventKind EndDrag = new PointerEventKind<IPointerEndDrag>(
        static s => s.EndDrag,
        static (listener, pointer) => listener.OnPointerEndDrag(pointer)
    );
    public static readonly PointerEventKind Exit = new PointerEventKind<IPointerExit>(
        static s => s.Exit,
        static (listener, pointer) => listener.OnPointerExit(pointer)
    );

    public abstract bool IsHeardBy(SceneObject thing);

    /// <summary>Tells every listener of this kind on the object; one that fails doesn't silence the next.</summary>
    public abstract void Tell(SceneObject? thing, PointerEvent pointer);

    /// <summary>Whoever takes part in a drag gets all of it.</summary>
    public static SceneObject? DragListener(SceneObject? from)
    {
        // One of the three kinds is enough. If a knob hears only EndDrag and the panel above it
        // hears Drag, the knob is returned, although Drag.Listener would climb on to the panel.
        for (var at = from; at != null; at = at.Parent)
            if (Drag.IsHeardBy(at) || BeginDrag.IsHeardBy(at) || EndDrag.IsHeardBy(at))
                return at;
        return null;
    }

    /// <summary>The object itself, or the nearest above it, that listens for this kind.</summary>
    public SceneObject? Listener(SceneObject? from)
    {
        for (var at = from; at != null; at = at.Parent)
            if (IsHeardBy(at))
                return at;
        return null;
    }
}

internal sealed class PointerEventKind<T>(
    Func<PointerStreams, Signal<PointerEvent>> stream,
    Action<T, PointerEvent> tell
) : PointerEventKind
    where T : class
{
    public override bool IsHeardBy(SceneObject thing)
    {
        for (var i = 0; i < thing.Components.Count; i++)
            if (Hears(thing.Components[i]))
                return true;
        return false;
    }

    public override void Tell(SceneObject? thing, PointerEvent pointer)
    {
        // With no object the count is null and the comparison false, so nobody is told.
        for (var i = 0; i < thing?.Components.Count; i++)
        {
            var component = thing.Components[i];
            if (!Hears(component))
                continue;
            try
            {
                // Hears has checked the type already, so the cast holds. It goes through object
                // because C# has no direct cast from Component to T.
                tell((T)(object)component, pointer);
            }
            catch (Exception fault)
            {
                Log.Fault(component, fault);
            }
        }
    }

    /// <summary>
    /// PointerStreams implements the interface of every kind, so the type alone would make it hear
    /// them all and stop the climb at its object. Its stream must have subscribers too: with only
    /// Click subscribed, a search for Down passes it by.
    /// </summary>
    private bool Hears(Component component) =>
        component.IsActiveAndEnabled
        && component is T
        && (component is not PointerStreams streams || stream(streams).HasSubscribers);
}
