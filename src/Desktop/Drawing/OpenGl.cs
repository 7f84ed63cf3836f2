using System.Reflection;
using System.Runtime.InteropServices;

namespace Saucepan.Desktop.Drawing;

/// <summary>The few calls that Raylib doesn't pass on.</summary>
internal static unsafe partial class OpenGl
{
    public const int Triangles = 0x0004;
    public const int UnsignedInt = 0x1405;
    public const int Short = 0x1402;
    public const int UnsignedByte = 0x1401;
    public const int Float = 0x1406;
    public const int Texture2D = 0x0DE1;
    public const int SampledTexture = 0x9100;
    public const int Framebuffer = 0x8D40;
    public const int ColorAttachment = 0x8CE0;
    public const int DepthAttachment = 0x8D00;
    public const int Colors8 = 0x8058;
    public const int Depths24 = 0x81A6;
    public const int DepthBuffer = 0x0100;
    public const int ColorBuffer = 0x4000;
    public const int RasterizerDiscard = 0x8C89;
    private const string Library = "opengl";

    static OpenGl() =>
        NativeLibrary.SetDllImportResolver(
            Assembly.GetExecutingAssembly(),
            static (name, _, _) => name == Library ? NativeLibrary.Load(SystemLibrary) : 0
        );

    private static string SystemLibrary =>
        OperatingSystem.IsWindows() ? "opengl32.dll"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1";

    [LibraryImport(Library, EntryPoint = "glDrawElements")]
    public static partial void DrawElements(int mode, int count, int type, nint offset);

    [LibraryImport(Library, EntryPoint = "glTexParameteri")]
    public static partial void SetTextureParameter(int target, int name, int value);

    [LibraryImport(Library, EntryPoint = "glGenTextures")]
    public static partial void MakeTextures(int count, out uint first);

    [LibraryImport(Library, EntryPoint = "glBindTexture")]
    public static partial void UseTexture(int target, uint texture);

    /// <summary>Makes room in the multisampled texture in use.</summary>
    public static void SizeSamples(int samples, int format, int width, int height) =>
        ((delegate* unmanaged<int, int, int, int, int, byte, void>)Find("glTexImage2DMultisample"))(
            SampledTexture,
            samples,
            format,
            width,
            height,
            1
        );

    /// <summary>Lets the framebuffer in use draw into a multisampled texture.</summary>
    public static void AttachSamples(int place, uint texture) =>
        ((delegate* unmanaged<int, int, int, uint, int, void>)Find("glFramebufferTexture2D"))(
            Framebuffer,
            place,
            SampledTexture,
            texture,
            0
        );

    /// <summary>For what came after OpenGL 1.1: Windows' own library has it only on request.</summary>
    private static nint Find(string name) =>
        OperatingSystem.IsWindows()
            ? FindOnWindows(name)
            : NativeLibrary.GetExport(NativeLibrary.Load(SystemLibrary), name);

    [LibraryImport(
        Library,
        EntryPoint = "wglGetProcAddress",
        StringMarshalling = StringMarshalling.Utf8
    )]
    private static partial nint FindOnWindows(string name);

    [LibraryImport(Library, EntryPoint = "glClear")]
    public static partial void Clear(int buffers);

    [LibraryImport(Library, EntryPoint = "glClearColor")]
    public static partial void SetClearColor(float r, float g, float b, float a);

    [LibraryImport(Library, EntryPoint = "glEnable")]
    public static partial void Enable(int capability);

    [LibraryImport(Library, EntryPoint = "glDisable")]
    public static partial void Disable(int capability);

    /// <summary>Begins to draw what was asked for so far.</summary>
    [LibraryImport(Library, EntryPoint = "glFlush")]
    public static partial void Flush();

    /// <summary>Waits until everything is drawn; only measurements want that.</summary>
    [LibraryImport(Library, EntryPoint = "glFinish")]
    public static partial void Finish();

    [LibraryImport(Library, EntryPoint = "glGetString")]
    private static partial nint GetString(int name);

    /// <summary>Without a graphics card the processor draws.</summary>
    public static bool IsSoftware => Software.Value;

    /// <summary>
    /// Software drawing takes and returns megabytes for every mesh. The system's library gives them back to the kernel
    /// each time, which makes a picture of the whole kitchen twice as slow; now it keeps them.
    /// </summary>
    public static void KeepMemory()
    {
        if (!OperatingSystem.IsLinux() || !IsSoftware)
            return;
        SetMemoryOption(TrimThreshold, 256 << 20);
        SetMemoryOption(MapThreshold, 32 << 20);
    }

    private const int TrimThreshold = -1;
    private const int MapThreshold = -3;

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetMemoryOption(int option, int bytes);

    private static readonly Lazy<bool> Software = new(() =>
        Array.Exists(
            ["llvmpipe", "softpipe", "software", "swiftshader"],
            name => Renderer.Contains(name, StringComparison.OrdinalIgnoreCase)
        )
    );

    public static string Renderer => Marshal.PtrToStringUTF8(GetString(0x1F01)) ?? "unknown";

    public static string Version => Marshal.PtrToStringUTF8(GetString(0x1F02)) ?? "unknown";
}
