using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Engine.Pointing;

/// <summary>
/// An object's pointer events as streams, for rules that live elsewhere. The object listens for a kind only while that
/// stream has subscribers.
/// </summary>
public sealed class PointerStreams
    : Component,
        IPointerEnter,
        IPointerDown,
        IPointerBeginDrag,
        IPointerDrag,
        IPointerUp,
        IPointerClick,
        IPointerEndDrag,
        IPointerExit
{
    /// <inheritdoc cref="PointerStreamsExtensions.SinglePointer"/>
    public bool IsForOneFinger { get; set; }

    public Signal<PointerEvent> Enter { get; } = new();
    public Signal<PointerEvent> Down { get; } = new();
    public Signal<PointerEvent> BeginDrag { get; } = new();
    public Signal<PointerEvent> Drag { get; } = new();
    public Signal<PointerEvent> Up { get; } = new();
    public Signal<PointerEvent> Click { get; } = new();
    public Signal<PointerEvent> EndDrag { get; } = new();
    public Signal<PointerEvent> Exit { get; } = new();

    void IPointerEnter.OnPointerEnter(PointerEvent pointer) => Enter.Publish(pointer);

    void IPointerDown.OnPointerDown(PointerEvent pointer) => Down.Publish(pointer);

    void IPointerBeginDrag.OnPointerBeginDrag(PointerEvent pointer) => BeginDrag.Publish(pointer);

    void IPointerDrag.OnPointerDrag(PointerEvent pointer) => Drag.Publish(pointer);

    void IPointerUp.OnPointerUp(PointerEvent pointer) => Up.Publish(pointer);

    void IPointerClick.OnPointerClick(PointerEvent pointer) => Click.Publish(pointer);

    void IPointerEndDrag.OnPointerEndDrag(PointerEvent pointer) => EndDrag.Publish(pointer);

    void IPointerExit.OnPointerExit(PointerEvent pointer) => Exit.Publish(pointer);
}

/// <summary>How to get at an object's <see cref="PointerStreams"/>.</summary>
public static class PointerStreamsExtensions
{
    /// <summary>The object's pointer streams, made when first asked for.</summary>
    public static PointerStreams Pointer(this SceneObject thing) =>
        thing.Get<PointerStreams>() ?? thing.Add<PointerStreams>();

    /// <summary>For a thing that is held like a tool: until the finger on it lifts, others that touch it mean nothing.</summary>
    public static PointerStreams SinglePointer(this SceneObject thing)
    {
        var streams = thing.Pointer();
        streams.IsForOneFinger = true;
        return streams;
    }
}
