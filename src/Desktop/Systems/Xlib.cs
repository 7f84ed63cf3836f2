using System.Runtime.InteropServices;

namespace Saucepan.Desktop.Systems;

/// <summary>The few calls and events of the X Window System that the window uses, for 64-bit programs.</summary>
internal static unsafe partial class Xlib
{
    public const int ButtonPress = 4;
    public const int ButtonRelease = 5;
    public const int MotionNotify = 6;
    public const int PropertyNotify = 28;
    public const int ClientMessage = 33;

    /// <summary>Events sent to the root window with this mask reach the window manager.</summary>
    public const nint WindowManagerMask = 1 << 19 | 1 << 20;

    private const string Library = "libX11.so.6";

    /// <summary>Fills an <see cref="Event"/> from the bytes that the server sent.</summary>
    public delegate int WireToEvent(nint display, Event* made, nint wire);

    /// <summary>The connection that the current OpenGL context draws through.</summary>
    [LibraryImport("libGL.so.1", EntryPoint = "glXGetCurrentDisplay")]
    public static partial nint CurrentDisplay();

    /// <summary>Returns the converter that was there before.</summary>
    [LibraryImport(Library, EntryPoint = "XESetWireToEvent")]
    public static partial nint SetWireToEvent(nint display, int type, nint converter);

    [LibraryImport(Library, EntryPoint = "XSync")]
    public static partial int Sync(nint display, int discard);

    [LibraryImport(Library, EntryPoint = "XCheckTypedEvent")]
    public static partial int TakeEvent(nint display, int type, out Event taken);

    [LibraryImport(Library, EntryPoint = "XSendEvent")]
    public static partial int Send(nint display, nint to, int propagate, nint mask, in Event sent);

    [LibraryImport(Library, EntryPoint = "XDefaultRootWindow")]
    public static partial nint RootWindow(nint display);

    [LibraryImport(Library, EntryPoint = "XInternAtom", StringMarshalling = StringMarshalling.Utf8)]
    public static partial nint Atom(nint display, string name, int onlyIfExists = 0);

    [LibraryImport(Library, EntryPoint = "XGetWindowProperty")]
    public static partial int GetProperty(
        nint display,
        nint window,
        nint property,
        nint offset,
        nint length,
        int delete,
        nint wantedType,
        out nint type,
        out int format,
        out nint count,
        out nint bytesLeft,
        out nint* items
    );

    [LibraryImport(Library, EntryPoint = "XFree")]
    public static partial int Free(void* memory);

    /// <summary>A union: which fields count depends on the type.</summary>
    [StructLayout(LayoutKind.Explicit, Size = 192)]
    public struct Event
    {
        [FieldOffset(0)]
        public int Type;

        [FieldOffset(32)]
        public nint Window;

        // Of buttons and motion.

        [FieldOffset(64)]
        public int X;

        [FieldOffset(68)]
        public int Y;

        [FieldOffset(84)]
        public int Button;

        // Of client messages.

        [FieldOffset(40)]
        public nint MessageType;

        [FieldOffset(48)]
        public int Format;

        [FieldOffset(56)]
        public nint FirstValue;

        [FieldOffset(64)]
        public nint SecondValue;
    }
}
