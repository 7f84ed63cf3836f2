namespace Saucepan.Engine.Pointing;

// An event goes to the nearest object, from the one that was hit upwards, with an enabled component that listens for
// that kind.

public interface IPointerEnter
{
    void OnPointerEnter(PointerEvent pointer);
}

public interface IPointerDown
{
    void OnPointerDown(PointerEvent pointer);
}

public interface IPointerBeginDrag
{
    void OnPointerBeginDrag(PointerEvent pointer);
}

/// <summary>At most once a tick, with the moves of that tick summed up.</summary>
public interface IPointerDrag
{
    void OnPointerDrag(PointerEvent pointer);
}

public interface IPointerUp
{
    void OnPointerUp(PointerEvent pointer);
}

/// <summary>Pressed and released over the same object.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEvent pointer);
}

public interface IPointerEndDrag
{
    void OnPointerEndDrag(PointerEvent pointer);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEvent pointer);
}
