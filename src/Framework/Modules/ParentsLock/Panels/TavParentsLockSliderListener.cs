using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;

namespace Tav.Base.ParentsLock.Core;

/// <summary>Tells when a finger comes down on the slider beside it and when it lets go.</summary>
public sealed class TavParentsLockSliderListener : Behaviour, IPointerDown, IPointerUp
{
    public event Action? OnPointerDownEvent;

    public event Action? OnPointerUpEvent;

    void IPointerDown.OnPointerDown(PointerEvent pointer) => OnPointerDownEvent?.Invoke();

    void IPointerUp.OnPointerUp(PointerEvent pointer) => OnPointerUpEvent?.Invoke();
}
