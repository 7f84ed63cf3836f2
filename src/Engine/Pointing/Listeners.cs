namespace Saucepan.Engine.Pointing;

// An event goes to the nearest object, from the one that was hit upwards, with an enabled component that listens for
// that kind.

/// <summary>A finger comes over the object, or down on it.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

/// <summary>The press; it decides who gets the drag and the release.</summary>
public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

/// <summary>The finger has moved too far for a mere tap.</summary>
public interface IPointerBeginDrag
{
    void OnPointerBeginDrag(PointerEvent pointer);
}

/// <summary>At most once a tick, with the moves of that tick summed up.</summary>
public interface IPointerDrag
{
    void OnPointerDrag(PointerEvent pointer);
}

/// <summary>The release, wherever the finger is by now.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Pressed and released over the same object.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

/// <summary>The release after a drag; up and click come before it.</summary>
public interface IPointerEndDrag
{
    void OnPointerEndDrag(PointerEvent pointer);
}

/// <summary>The finger leaves the object, or is lifted.</summary>
public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}

/// <summary>The mouse wheel turns over the object; away from the hand is positive.</summary>
public interface IWheel
{
    void OnWheel(float notches);
}
