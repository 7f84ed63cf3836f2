using System.Diagnostics;
using System.Globalization;
using Raylib_cs;
using Saucepan.Desktop.Drawing;
using Saucepan.Desktop.Systems;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Desktop;

/// <summary>
/// The native window. It runs the world at its own thirty ticks a second. A graphics card draws as often as the screen can
/// show, on the way between the last two ticks; without one, there is a picture a tick.
/// </summary>
public sealed class GameWindow : IDisposable
{
    /// <summary>Slower machines skip pictures, not ticks, up to this many in a row; beyond that the game waits for them.</summary>
    public const int MaxTicksAtOnce = 5;

    private const int TrialTicksPerPicture = Clock.TicksPerSecond;

    private readonly World world;
    private readonly WindowInput input;
    private readonly Painter painter;
    private readonly Loudspeaker? loudspeaker;
    private readonly WindowPlacement? placement;
    private readonly bool isTrial;
    private double owed;
    private double playedUntil;
    private bool isClosed;
    private (int Width, int Height) pixels;
    private bool isAway;
    private bool? hasFocus;
    private bool isShown;
    private volatile bool isCalled;

    /// <param name="size">None: as large as it was when it was last closed.</param>
    /// <param name="isTrial">Silent, and as fast as the machine can, with few pictures: for scripts.</param>
    public GameWindow(
        World world,
        string title,
        (int Width, int Height)? size = null,
        bool isTrial = false
    )
    {
        this.world = world;
        var (width, height) = size ?? (WindowPlacement.MinWidth, WindowPlacement.MinHeight);
        NativeWindow.Open(title, width, height);
        var system = WindowSystem.Connect(title);
        Raylib.SetWindowMinSize(
            Math.Min(width, WindowPlacement.MinWidth),
            Math.Min(height, WindowPlacement.MinHeight)
        );
        var placing = new WindowPlacement(world.Settings, system);
        // A script gets its pictures in exactly the size that it asks for.
        if (size == null || !isTrial)
            placing.RestoreSize(size);
        placement = size == null ? placing : null;
        // Where nothing waits for the screen, the game doesn't draw for nobody either. A processor draws one picture a tick:
        // more would only heat it.
        if (!isTrial)
            Raylib.SetTargetFPS(
                OpenGl.IsSoftware
                    ? Clock.TicksPerSecond
                    : 2 * Math.Max(60, Raylib.GetMonitorRefreshRate(0))
            );
        OpenGl.KeepMemory();
        Log.Info($"Graphics: {OpenGl.Renderer}, OpenGL {OpenGl.Version}");
        world.Picture.Graphics = new(OpenGl.Renderer, "OpenGL", OpenGl.Version);
        painter = new Painter();
        input = new WindowInput(world, system);
        this.isTrial = isTrial;
        loudspeaker = isTrial ? null : new Loudspeaker(world.Sounds);
        Fit();
        playedUntil = Raylib.GetTime();
    }

    /// <summary>What the last picture took.</summary>
    public PaintFigures Figures => painter.Figures;

    /// <summary>The player has closed the window, or the game has asked to end.</summary>
    public bool IsClosing => isClosed || world.IsQuitRequested;

    public void SetIcon(Texture icon) => NativeWindow.SetIcon(icon);

    /// <summary>Shows it over all others, even if it was minimised. From any thread.</summary>
    public void ComeToFront() => isCalled = true;

    /// <summary>Plays until the player, or the game itself, ends it.</summary>
    public void Run()
    {
        while (!IsClosing)
            Step();
        placement?.Save();
    }

    /// <summary>Goes on drawing until the next tick has passed.</summary>
    public void Step()
    {
        for (var tick = world.Clock.Frame; tick == world.Clock.Frame && !IsClosing; )
        {
            isClosed |= Raylib.WindowShouldClose();
            if (isCalled)
                NativeWindow.BringToFront();
            isCalled = false;
            if (Rest())
                continue;
            Fit();
            placement?.Follow();
            input.Feed();
            if (isTrial)
                world.Tick();
            else
                RunDueTicks();
            if (!isTrial || world.Clock.Frame % TrialTicksPerPicture == 0)
                Draw((float)owed);
        }
    }

    /// <summary>One picture now; a blend of 1 shows the last tick as it is.</summary>
    /// <param name="waits">Returns when the graphics card has done it, for measurements.</param>
    public void Draw(float blend = 1, bool waits = false)
    {
        var isFirst = !isShown;
        // The first picture takes longest, and a window that waits for it is black: it is drawn once unseen.
        if (isFirst && !isTrial)
        {
            painter.Draw(world, blend);
            Raylib.SwapScreenBuffer();
        }
        Show();
        painter.Draw(world, blend);
        if (waits)
            OpenGl.Finish();
        Raylib.EndDrawing();
        if (isFirst)
            ReportFirstPicture();
        painter.Prepare(world.Picture);
    }

    /// <summary>Goes through a picture for its <see cref="Figures"/> alone, without the time that filling pixels takes.</summary>
    public void Count()
    {
        OpenGl.Enable(OpenGl.RasterizerDiscard);
        painter.Draw(world, 1);
        OpenGl.Disable(OpenGl.RasterizerDiscard);
    }

    /// <summary>Draws the last tick and writes what the window shows as a PNG file.</summary>
    public void Save(string path)
    {
        Show();
        painter.Draw(world, 1, isFine: true);
        Snapshot.Save(path);
        Raylib.EndDrawing();
    }

    /// <summary>Takes off the graphics card at once what nobody shows any more, instead of after a few seconds.</summary>
    public void Forget() => painter.Forget(world.Picture);

    public void Dispose()
    {
        loudspeaker?.Dispose();
        painter.Dispose();
        Raylib.CloseWindow();
        // The system calls into it until the window is gone.
        GC.KeepAlive(input);
    }

    private static void ReportFirstPicture()
    {
        var started = Process.GetCurrentProcess().StartTime.ToUniversalTime();
        var seconds = (DateTime.UtcNow - started).TotalSeconds;
        Log.Info(
            string.Create(CultureInfo.InvariantCulture, $"First picture after {seconds:0.00} s")
        );
    }

    /// <summary>A minimised game stands still and leaves the machine alone.</summary>
    private bool Rest()
    {
        var away = Raylib.IsWindowMinimized();
        // The focus that a new window gets is no change.
        bool focused = Raylib.IsWindowFocused();
        if (hasFocus == !focused)
            world.ChangeFocus(focused);
        if (focused || hasFocus != null)
            hasFocus = focused;
        if (away != isAway)
        {
            isAway = away;
            world.Pause(away);
            loudspeaker?.Pause(away);
        }
        if (!away)
            return false;
        Raylib.WaitTime(0.05);
        Raylib.PollInputEvents();
        playedUntil = Raylib.GetTime();
        return true;
    }

    private void RunDueTicks()
    {
        var now = Raylib.GetTime();
        owed += Math.Min((now - playedUntil) * Clock.TicksPerSecond, MaxTicksAtOnce);
        playedUntil = now;
        for (; owed >= 1 && !world.IsQuitRequested; owed--)
            world.Tick();
    }

    private void Show()
    {
        if (isShown)
            return;
        isShown = true;
        NativeWindow.Show();
        placement?.RestoreState();
    }

    private void Fit()
    {
        var size = (Width: Raylib.GetRenderWidth(), Height: Raylib.GetRenderHeight());
        if (size == pixels)
            return;
        pixels = size;
        world.Screen.Resize(size.Width, size.Height);
        Log.Info($"Window: {size.Width} x {size.Height}");
    }
}
