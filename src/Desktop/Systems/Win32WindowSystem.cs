using System.Runtime.InteropServices;
using Raylib_cs;

namespace Saucepan.Desktop.Systems;

/// <summary>Windows: reads the mouse's messages on their way to Raylib.</summary>
internal sealed unsafe partial class Win32WindowSystem : WindowSystem
{
    private const uint MouseMove = 0x200;
    private const uint LeftButtonDown = 0x201;
    private const uint LeftButtonUp = 0x202;
    private const uint MouseWheel = 0x20A;
    private const float WheelNotch = 120;

    // A field, so that the delegate lives as long as Windows may call it.
    private readonly SubclassProcedure procedure;

    public Win32WindowSystem()
    {
        procedure = OnMessage;
        SetWindowSubclass(
            (nint)Raylib.GetWindowHandle(),
            Marshal.GetFunctionPointerForDelegate(procedure),
            id: 0,
            data: 0
        );
    }

    private delegate nint SubclassProcedure(
        nint window,
        uint message,
        nint keys,
        nint place,
        nint id,
        nint data
    );

    public override void Poll() { }

    private nint OnMessage(nint window, uint message, nint keys, nint place, nint id, nint data)
    {
        MouseAct? act = message switch
        {
            LeftButtonDown => MouseAct.Press,
            MouseMove => MouseAct.Move,
            LeftButtonUp => MouseAct.Release,
            _ => null,
        };
        if (act != null)
            MouseEvents.Enqueue(new(act.Value, new((short)place, (short)(place >> 16))));
        // The wheel's message counts its place from the screen's corner, not from the window's.
        if (message == MouseWheel)
            MouseEvents.Enqueue(
                new(MouseAct.Wheel, Raylib.GetMousePosition(), (short)(keys >> 16) / WheelNotch)
            );
        return DefSubclassProc(window, message, keys, place);
    }

    [LibraryImport("comctl32.dll")]
    private static partial int SetWindowSubclass(nint window, nint procedure, nint id, nint data);

    [LibraryImport("comctl32.dll")]
    private static partial nint DefSubclassProc(nint window, uint message, nint keys, nint place);
}
