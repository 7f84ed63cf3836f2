using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Ui;
using Screen = Saucepan.Engine.Drawing.Screen;

namespace Saucepan.Content.Scenes;

/// <summary>
/// The way from the first picture to the table, played on another thread ahead of the child. Where the child gets,
/// everything is compiled, modelled and drawn already, so the logo comes soon and no cover stutters.
/// </summary>
public sealed class WarmUpRun
{
    private const string StartButton = "TitleScreen/Start";

    private Screen? screen;

    private WarmUpRun() { }

    public static WarmUpRun Begin()
    {
        var warmUp = new WarmUpRun();
        new Thread(warmUp.Play) { Name = nameof(WarmUpRun), IsBackground = true }.Start();
        return warmUp;
    }

    /// <summary>There is a window now: from here on drawings are made for its size.</summary>
    public void DrawFor(Screen screen) => Volatile.Write(ref this.screen, screen);

    private void Play()
    {
        try
        {
            using var host = new GameHost(new() { IsSilent = true }, AllContent.Begin);
            var child = new Player(host.World, () => Tick(host));
            child.WaitFor(StartButton);
            child.WaitUntil(
                () => child.Find(StartButton).Get<Graphic>()!.RaycastTarget,
                "the start button"
            );
            VisitSettings(child);
            child.Tap(StartButton);
            child.WaitFor("Exit");
            child.Wait(3);
        }
        catch (Exception fault)
        {
            Log.Fault(nameof(WarmUpRun), fault);
        }
    }

    private static void VisitSettings(Player child)
    {
        child.Tap("ForParents");
        child.Wait(0.5);
        foreach (var digit in "1985")
            child.Tap($"Key{digit}");
        child.TapOnceThere("Secondary/TavGameSettings");
        child.Tap("Settings/Close");
        child.Tap("Center/Close");
    }

    private void Tick(GameHost host)
    {
        if (Volatile.Read(ref screen)?.Filled is { } filled)
            host.World.Screen.Resize((int)filled.Width, (int)filled.Height);
        host.Tick();
    }
}
