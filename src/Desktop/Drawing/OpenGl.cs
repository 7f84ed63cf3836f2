using System.Reflection;
using System.Runtime.InteropServices;

namespace Saucepan.Desktop.Drawing;

/// <summary>The few calls that Raylib doesn't pass on. All belong to OpenGL 1.1, so every system's library has them.</summary>
internal static unsafe partial class OpenGl
{
    public const int Triangles = 0x0004;
    public const int UnsignedInt = 0x1405;
    public const int Short = 0x1402;
    public const int UnsignedByte = 0x1401;
    public const int Float = 0x1406;
    public const int Texture2D = 0x0DE1;
    public const int DepthBuffer = 0x0100;
    public const int ColorBuffer = 0x4000;
    public const int RasterizerDiscard = 0x8C89;
    private const string Library = "opengl";

    static OpenGl() =>
        NativeLibrary.SetDllImportResolver(
            Assembly.GetExecutingAssembly(),
            (name, assembly, path) =>
                name != Library ? 0
                : OperatingSystem.IsWindows() ? NativeLibrary.Load("opengl32", assembly, path)
                : OperatingSystem.IsMacOS()
                    ? NativeLibrary.Load(
                        "/System/Library/Frameworks/OpenGL.framework/OpenGL",
                        assembly,
                        path
                    )
                : NativeLibrary.Load("libGL.so.1", assembly, path)
        );

    [LibraryImport(Library, EntryPoint = "glDrawElements")]
    public static partial void DrawElements(int mode, int count, int type, nint offset);

    [LibraryImport(Library, EntryPoint = "glTexParameteri")]
    public static partial void SetTextureParameter(int target, int name, int value);

    [LibraryImport(Library, EntryPoint = "glClear")]
    public static partial void Clear(int buffers);

    [LibraryImport(Library, EntryPoint = "glClearColor")]
    public static partial void SetClearColor(float r, float g, float b, float a);

    [LibraryImport(Library, EntryPoint = "glEnable")]
    public static partial void Enable(int capability);

    [LibraryImport(Library, EntryPoint = "glDisable")]
    public static partial void Disable(int capability);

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
