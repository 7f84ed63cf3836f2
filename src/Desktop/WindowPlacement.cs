using Raylib_cs;
using Saucepan.Desktop.Systems;
using Saucepan.Engine.Storage;

namespace Saucepan.Desktop;

/// <summary>How large the window is: as it was left last time, and never larger than the screen.</summary>
internal sealed class WindowPlacement(SettingsStore settings, WindowSystem system)
{
    public const int MinWidth = 640;
    public const int MinHeight = 400;
    private const int MaxSide = 16384;
    private const string WidthKey = "window.width";
    private const string HeightKey = "window.height";
    private const string MaximizedKey = "window.maximized";
    private const string FullScreenKey = "window.fullScreen";

    // The rest of the screen is for title bar and task bar.
    private const float ScreenShare = 0.9f;

    // A window that is being pulled has a new size in every picture.
    private const double SettleSeconds = 0.5;

    private static readonly Vector2 FirstSize = new(1280, 800);

    private double? resizedAt;

    /// <summary>Sizes and centres the window while it is still hidden.</summary>
    /// <param name="wanted">In place of the saved size.</param>
    public void RestoreSize((int Width, int Height)? wanted)
    {
        var monitor = Raylib.GetCurrentMonitor();
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        var size = wanted is var (x, y) ? new(x, y) : SavedSize() ?? FirstSize * ScreenScale;
        if (size.X > screen.X || size.Y > screen.Y * ScreenShare)
            size *= ScreenShare * MathF.Min(screen.X / size.X, screen.Y / size.Y);
        var corner = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        var (width, height) = ((int)MathF.Round(size.X), (int)MathF.Round(size.Y));
        var isNewSize = (width, height) != (Raylib.GetScreenWidth(), Raylib.GetScreenHeight());
        Raylib.SetWindowSize(width, height);
        Raylib.SetWindowPosition((int)corner.X, (int)corner.Y);
        // The window manager takes a moment, and the first picture should fit. It may also refuse.
        var limit = Raylib.GetTime() + SettleSeconds;
        while (isNewSize && !Raylib.IsWindowResized() && Raylib.GetTime() < limit)
        {
            Thread.Sleep(1);
            Raylib.PollInputEvents();
        }
    }

    /// <summary>Window managers do this only for a window that shows.</summary>
    public void RestoreState()
    {
        if (settings.GetInt(MaximizedKey) == 1)
            Raylib.MaximizeWindow();
        if (settings.GetInt(FullScreenKey) == 1)
            system.IsFullScreen = true;
    }

    /// <summary>Saves a new size once it has settled.</summary>
    public void Follow()
    {
        if (Raylib.IsWindowResized())
            resizedAt = Raylib.GetTime();
        else if (Raylib.GetTime() > resizedAt + SettleSeconds)
            Save();
    }

    public void Save()
    {
        resizedAt = null;
        var isFull = system.IsFullScreen;
        settings.Set(FullScreenKey, isFull ? 1 : 0);
        if (isFull)
            return;
        bool isMaximized = Raylib.IsWindowMaximized();
        settings.Set(MaximizedKey, isMaximized ? 1 : 0);
        if (isMaximized)
            return;
        settings.Set(WidthKey, Raylib.GetScreenWidth());
        settings.Set(HeightKey, Raylib.GetScreenHeight());
    }

    // macOS scales windows by itself.
    private static float ScreenScale =>
        OperatingSystem.IsMacOS() ? 1 : Raylib.GetWindowScaleDPI().X;

    private Vector2? SavedSize() =>
        (settings.GetInt(WidthKey), settings.GetInt(HeightKey))
            is (
                >= MinWidth
                    and <= MaxSide
                    and var width,
                >= MinHeight
                    and <= MaxSide
                    and var height
            )
            ? new(width, height)
            : null;
}
