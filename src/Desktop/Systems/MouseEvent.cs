namespace Saucepan.Desktop.Systems;

internal enum MouseAct
{
    Press,
    Move,
    Release,
    Wheel,
}

/// <summary>What the left button or the wheel did, and where: in the system's units, from the window's upper left corner.</summary>
internal readonly record struct MouseEvent(MouseAct Act, Vector2 Place, float Notches = 0);
