using Raylib_cs;

namespace Saucepan.Desktop.Systems;

/// <summary>
/// The two things for which Raylib isn't enough. It keeps only the last state of the mouse, which loses a click that
/// begins and ends within one picture, and its full screen is a window that stays on top. This class gets as near as
/// Raylib allows; its subclasses ask the system itself.
/// </summary>
internal class WindowSystem
{
    private Vector2 polled;

    /// <summary>In the order in which they came. Up to date after <see cref="Poll"/>.</summary>
    public Queue<MouseEvent> MouseEvents { get; } = new();

    public virtual bool IsFullScreen
    {
        get => Raylib.IsWindowState(ConfigFlags.BorderlessWindowMode);
        set
        {
            if (value == IsFullScreen)
                return;
            Raylib.ToggleBorderlessWindowed();
            Raylib.ClearWindowState(ConfigFlags.TopmostWindow);
        }
    }

    /// <summary>For the window that Raylib has just opened.</summary>
    public static WindowSystem Connect(string title) =>
        OperatingSystem.IsLinux() ? new X11WindowSystem(title)
        : OperatingSystem.IsWindows() ? new Win32WindowSystem()
        : new WindowSystem();

    public virtual void Poll()
    {
        var place = Raylib.GetMousePosition();
        if (Raylib.IsMouseButtonPressed(MouseButton.Left))
            MouseEvents.Enqueue(new(MouseAct.Press, place));
        else if (place != polled)
            MouseEvents.Enqueue(new(MouseAct.Move, place));
        if (Raylib.IsMouseButtonReleased(MouseButton.Left))
            MouseEvents.Enqueue(new(MouseAct.Release, place));
        if (Raylib.GetMouseWheelMove() is not 0 and var notches)
            MouseEvents.Enqueue(new(MouseAct.Wheel, place, notches));
        polled = place;
    }
}
