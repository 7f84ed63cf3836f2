using System.Reflection;
using System.Runtime.CompilerServices;
using Saucepan.Content.Film;
using Saucepan.Content.Rooms;
using Saucepan.Content.Ui;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Pages;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Entrance;
using Saucepan.Game.Dining.Menu;
using Tav.Base.Data;
using Screen = Saucepan.Engine.Drawing.Screen;

namespace Saucepan.Content.Scenes;

/// <summary>
/// The way from the first picture to the kitchen, played on another thread ahead of the child. Where the child gets,
/// everything is compiled, modelled and drawn already, so the logo comes soon and no cover stutters.
/// </summary>
public sealed class WarmUpRun
{
    private const string StartButton = "TitleScreen/Start";

    private Screen? screen;

    public static WarmUpRun Begin()
    {
        var warmUp = new WarmUpRun();
        InBackground(Drawings.PrepareFonts);
        InBackground(MakeModels);
        // The first reading of a configuration is slow, for the serializer has to learn its classes.
        InBackground(static () => TavBaseData.FindMistake("{}"));
        InBackground(() =>
        {
            warmUp.Play();
            CompileTheRest();
        });
        return warmUp;
    }

    /// <summary>From the title to the first order, as a child would.</summary>
    public static void OrderPizza(Player child)
    {
        child.WaitFor("Door");
        var door = child.Find("Door").Get<DoorComponent>()!;
        var isOrdering = child.Find("FoodMenu").Get<FoodMenuComponent>()!.IsOrdering;
        for (var second = 0; second < 60 && !isOrdering.Value; second++)
        {
            if (!door.IsOpen.Value)
                TapIfThere("Door");
            child.Wait(1);
            TapIfThere("Cover");
        }
        child.Wait(1);
        for (var tap = 0; tap < 2 && isOrdering.Value; tap++)
        {
            child.Tap("Pizza");
            child.Wait(0.5);
        }
        child.WaitFor("Back");
        child.Wait(3);

        void TapIfThere(string name)
        {
            if (
                !isOrdering.Value
                && child.TryFind(name) is { } thing
                && child.TryPlaceOf(thing) is { } place
            )
                child.Tap(place);
        }
    }

    /// <summary>There is a window now: from here on drawings are made for its size.</summary>
    public void DrawFor(Screen screen) => Volatile.Write(ref this.screen, screen);

    public void Play()
    {
        using var host = new GameHost(new() { IsSilent = true }, AllContent.Begin);
        // The web view stays empty here: its libraries load only when a parent opens a page.
        host.World.Resources.Register(
            ShippedSite.ResourcePath,
            () => new ShippedSite(_ => null, _ => null)
        );
        var child = new Player(host.World, () => Tick(host));
        child.WaitFor(StartButton);
        child.WaitUntil(
            () => child.Find(StartButton).Get<Graphic>()!.RaycastTarget,
            "the start button"
        );
        VisitCenter(child);
        child.Tap(StartButton);
        OrderPizza(child);
    }

    /// <summary>The first cut, pour or serving would otherwise wait in one tick for hundreds of methods to be compiled.</summary>
    public static void CompileTheRest()
    {
        const BindingFlags declared =
            BindingFlags.DeclaredOnly
            | BindingFlags.Instance
            | BindingFlags.Static
            | BindingFlags.Public
            | BindingFlags.NonPublic;
        var methods =
            from name in (string[])["Saucepan.Engine", "Saucepan.Game", "Jitter2"]
            from type in Assembly.Load(name).GetTypes()
            from method in type.GetMethods(declared)
            where !method.ContainsGenericParameters && method.GetMethodBody() != null
            select method.MethodHandle;
        foreach (var method in methods)
            RuntimeHelpers.PrepareMethod(method);
    }

    /// <summary>In the order in which they are seen. They need no world, and so need not wait for one.</summary>
    private static void MakeModels()
    {
        OpeningFilm.Prepare();
        TitleScene.Prepare();
        Parallel.Invoke(OpenKitchenScene.Prepare, DiningRoom.PrepareStreet, DiningRoom.Prepare);
    }

    private static void InBackground(Action work)
    {
        new Thread(WorkAndLog) { Name = nameof(WarmUpRun), IsBackground = true }.Start();

        void WorkAndLog()
        {
            try
            {
                work();
            }
            catch (Exception fault)
            {
                Log.Fault(nameof(WarmUpRun), fault);
            }
        }
    }

    private static void VisitCenter(Player child)
    {
        child.Tap("ForParents");
        child.Wait(0.5);
        foreach (var digit in "1985")
            child.Tap($"Key{digit}");
        child.TapOnceThere("Secondary/TavGameSettings");
        child.Tap("Settings/Close");
        child.TapOnceThere("Secondary/Support");
        child.TapOnceThere("Done");
        child.Tap("Center/Close");
    }

    private void Tick(GameHost host)
    {
        if (Volatile.Read(ref screen)?.Filled is { } filled)
            host.World.Screen.Resize((int)filled.Width, (int)filled.Height);
        host.Tick();
    }
}
