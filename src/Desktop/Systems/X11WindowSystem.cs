using System.Runtime.InteropServices;
using Raylib_cs;

namespace Saucepan.Desktop.Systems;

/// <summary>Linux: reads the mouse's events on their way to Raylib, and leaves full screen to the window manager.</summary>
internal sealed unsafe class X11WindowSystem : WindowSystem
{
    private const int LeftButton = 1;
    private const int WheelUp = 4;
    private const int WheelDown = 5;

    private readonly nint display = Xlib.CurrentDisplay();
    private readonly nint window;
    private readonly nint stateAtom;
    private readonly nint fullScreenAtom;

    // A field, so that the delegate lives as long as Xlib may call it.
    private readonly Xlib.WireToEvent converter;
    private readonly delegate* unmanaged<nint, Xlib.Event*, nint, int> standardConverter;

    public X11WindowSystem(string title)
    {
        // Raylib doesn't tell the window's id, but the event about a new title does.
        Xlib.Sync(display, discard: 0);
        while (Xlib.TakeEvent(display, Xlib.PropertyNotify, out _) != 0) { }
        Raylib.SetWindowTitle(title);
        Xlib.Sync(display, discard: 0);
        Xlib.TakeEvent(display, Xlib.PropertyNotify, out var titled);
        window = titled.Window;
        stateAtom = Xlib.Atom(display, "_NET_WM_STATE");
        fullScreenAtom = Xlib.Atom(display, "_NET_WM_STATE_FULLSCREEN");

        converter = OnEvent;
        var address = Marshal.GetFunctionPointerForDelegate(converter);
        // Xlib has one converter for all the core events.
        foreach (var type in (int[])[Xlib.ButtonPress, Xlib.ButtonRelease, Xlib.MotionNotify])
            standardConverter = (delegate* unmanaged<nint, Xlib.Event*, nint, int>)
                Xlib.SetWireToEvent(display, type, address);
    }

    /// <summary>A new value is a request, which the window manager fulfils a moment later.</summary>
    public override bool IsFullScreen
    {
        get
        {
            Xlib.GetProperty(
                display,
                window,
                stateAtom,
                offset: 0,
                length: 64,
                delete: 0,
                wantedType: 0,
                out _,
                out _,
                out var count,
                out _,
                out var states
            );
            var isFull = new Span<nint>(states, (int)count).Contains(fullScreenAtom);
            Xlib.Free(states);
            return isFull;
        }
        set
        {
            var request = new Xlib.Event
            {
                Type = Xlib.ClientMessage,
                Window = window,
                MessageType = stateAtom,
                Format = 32,
                FirstValue = value ? 1 : 0,
                SecondValue = fullScreenAtom,
            };
            Xlib.Send(display, Xlib.RootWindow(display), 0, Xlib.WindowManagerMask, request);
        }
    }

    public override void Poll() { }

    private int OnEvent(nint from, Xlib.Event* made, nint wire)
    {
        var isKept = standardConverter(from, made, wire);
        MouseAct? act = (made->Type, made->Button) switch
        {
            (Xlib.ButtonPress, LeftButton) => MouseAct.Press,
            (Xlib.MotionNotify, _) => MouseAct.Move,
            (Xlib.ButtonRelease, LeftButton) => MouseAct.Release,
            (Xlib.ButtonPress, WheelUp or WheelDown) => MouseAct.Wheel,
            _ => null,
        };
        if (act != null)
            MouseEvents.Enqueue(
                new(act.Value, new(made->X, made->Y), made->Button == WheelUp ? 1 : -1)
            );
        return isKept;
    }
}
