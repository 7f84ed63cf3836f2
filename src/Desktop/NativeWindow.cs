using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Raylib_cs;
using Saucepan.Desktop.Drawing;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using SkiaSharp;

namespace Saucepan.Desktop;

/// <summary>Opens Raylib's window, or ends the program with the reason why there can't be one.</summary>
internal static unsafe class NativeWindow
{
    private const string NoScreen = "Saucepan finds no screen to open its window on.";

    private const string NoOpenGl =
        "Saucepan needs OpenGL 3.3, which this computer's graphics driver doesn't offer.";

    // The numbers are GLFW's errors for a missing OpenGL, version and pixel format.
    private static readonly (string Message, string Sentence)[] Failures =
    [
        ("Failed to initialize GLFW", NoScreen),
        ("Failed to determine Monitor", NoScreen),
        ("Error: 65542", NoOpenGl),
        ("Error: 65543", NoOpenGl),
        ("Failed to initialize Window", NoOpenGl),
        ("Failed to initialize graphic", NoOpenGl),
    ];

    /// <summary>The window stays hidden until <see cref="Show"/>.</summary>
    public static void Open(string title, int width, int height)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Warning);
        Raylib.SetTraceLogCallback(&OnRaylibMessage);
        // Raylib's high-DPI mode scales the mouse by a factor that is wrong after a resize; only macOS needs it.
        Raylib.SetConfigFlags(
            ConfigFlags.ResizableWindow
                | ConfigFlags.VSyncHint
                | ConfigFlags.HiddenWindow
                | ConfigFlags.AlwaysRunWindow
                | (OperatingSystem.IsMacOS() ? ConfigFlags.HighDpiWindow : 0)
        );
        Raylib.InitWindow(width, height, title);
        Raylib.SetExitKey(KeyboardKey.Null);
    }

    public static void Show() => Raylib.ClearWindowState(ConfigFlags.HiddenWindow);

    public static void BringToFront()
    {
        if (Raylib.IsWindowMinimized())
            Raylib.RestoreWindow();
        Raylib.SetWindowFocused();
    }

    public static void SetIcon(Texture icon)
    {
        // macOS takes icons from application bundles only.
        if (OperatingSystem.IsMacOS())
            return;
        var layout = new SKImageInfo(icon.Width, icon.Height, SKColorType.Rgba8888);
        using var premultiplied = SKImage.FromPixelCopy(layout, icon.Pixels);
        using var straight = new SKBitmap(layout.WithAlphaType(SKAlphaType.Unpremul));
        premultiplied.ReadPixels(straight.PeekPixels());
        Raylib.SetWindowIcon(
            new()
            {
                Data = (void*)straight.GetPixels(),
                Width = icon.Width,
                Height = icon.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            }
        );
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void OnRaylibMessage(int level, sbyte* format, sbyte* arguments)
    {
        var text = Logging.GetLogMessage((nint)format, (nint)arguments);
        // While it opens, GLFW also reports the attempts that it gets over.
        Log.Write(Raylib.IsWindowReady() ? LogType.Warning : LogType.Log, $"Raylib: {text}");
        foreach (var (message, sentence) in Failures)
        {
            if (!text.Contains(message, StringComparison.Ordinal))
                continue;
            // Raylib would go on without a window and crash, and no exception can pass through its C code.
            FatalError.Tell(sentence);
            Environment.Exit(1);
        }
    }
}
