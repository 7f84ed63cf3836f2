/*
 * Drives the tools meant for development builds: the debug buttons, the frame meter and the
 * console server. Log.IsDevelopmentBuild is static and outlives a test, so the constructor turns
 * it on and Dispose restores the earlier value. Open builds a kitchen with the systems the buttons
 * act on, and Press publishes a click in which the name of the clicked object chooses the action.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Debugging;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Ui.Buttons;
using Saucepan.Game.Tests.Flow;

namespace Saucepan.Game.Tests.Debugging;

public sealed class DebugToolTests : IDisposable
{
    private readonly bool isDevelopmentBuild = Log.IsDevelopmentBuild;

    public DebugToolTests() => Log.IsDevelopmentBuild = true;

    public void Dispose() => Log.IsDevelopmentBuild = isDevelopmentBuild;

    [Fact]
    public void Buttons_act_by_their_names()
    {
        using var kitchen = Open();
        var resets = 0;
        kitchen.Events.OnEvent<ResetDataEvent>().Subscribe(_ => resets++);
        var data = kitchen.Resolve<GameDataSystem>();

        Press(kitchen, "ToggleLevel");
        Assert.Equal(1000, data.Score.Value);
        kitchen.Events.Publish(new SetPlayerLevel(2));
        Press(kitchen, "ToggleLevel");
        Assert.Equal((2, 0), (data.PlayerLevel.Value, data.Score.Value));

        // From 2 the quality wraps round to 0 and then counts up again.
        kitchen.World.Picture.Quality = 2;
        Press(kitchen, "ToggleQualityLevel");
        Assert.Equal(0, kitchen.World.Picture.Quality);
        Press(kitchen, "ToggleQualityLevel");
        Assert.Equal(1, kitchen.World.Picture.Quality);

        Press(kitchen, "ClearData");
        Press(kitchen, "Nonsense");
        Assert.Equal(1, resets);
    }

    [Fact]
    public void The_scene_in_which_the_game_plays_is_loaded_anew()
    {
        using var kitchen = Open();
        kitchen.World.Scenes.Active = kitchen.World.Scenes.Find("Restaurant")!;
        // The old camera is kept to prove the reload: it must be dead afterwards, while the
        // kitchen has a live one.
        var old = kitchen.Camera;
        Press(kitchen, "ReloadScene");
        kitchen.RunFor(6);
        Assert.False(old.IsAlive());
        Assert.True(kitchen.Camera.IsAlive());
    }

    [Fact]
    public void Players_never_meet_them()
    {
        Log.IsDevelopmentBuild = false;
        using var kitchen = Open();
        var panel = kitchen.Add("Panel", new DebugSystem(), new FpsSystem());
        kitchen.Tick();
        Assert.False(panel.IsAlive());
    }

    [Fact]
    public void The_meter_counts_ticks_that_never_were_as_standstill()
    {
        using var kitchen = Open();
        var label = new Text();
        var meter = new FpsSystem { frameRange = 4, highestFPSLabel = label };
        // One tick of 1/300 second fills one of the four places and the rest count as 0, so the
        // lowest is 0 and the average 300 / 4 = 75.
        meter.Count(1 / 300.0);
        Assert.Equal((0, 75, "259"), (meter.LowestFPS, meter.AverageFPS, label.Content));
        // Four ticks of 0.125 second, a rate of 8, push out the earlier one; the label pads to two
        // digits.
        for (var i = 0; i < 4; i++)
            meter.Count(0.125);
        Assert.Equal((8, 8, "08"), (meter.LowestFPS, meter.AverageFPS, label.Content));
    }

    [Fact]
    public void The_console_lists_objects_whatever_they_are_called()
    {
        using var kitchen = Open();
        // The quotes would break a list that is not escaped as JSON; reading the answer back must
        // give the exact name.
        kitchen.World.Scenes.Active.Add("a \"b\"");
        using var console = new ConsoleServer(kitchen.World, 18127).AddSceneObjects();
        console.Start();
        using var browser = new HttpClient();

        // The request is not awaited, so that the kitchen can go on ticking while the server
        // answers. The loop ends after at most 1000 rounds of 5 milliseconds, about five seconds.
        var answer = browser.GetStringAsync(console.Address + "object/list.json");
        for (var i = 0; i < 1000 && !answer.IsCompleted; i++)
        {
            kitchen.Tick();
            Thread.Sleep(5);
        }
        Assert.Contains(
            "a \"b\"",
            System.Text.Json.JsonSerializer.Deserialize<string[]>(answer.Result)!
        );
    }

    private static Restaurant Open() =>
        new(kernel =>
        {
            kernel.Add<GameDataSystem>();
            kernel.Add<QualitySettingsSystem>();
            var cover = new SceneObject("Cover", kernel).Add(new CanvasGroup());
            kernel.Add(new SceneLoadingSystem { CanvasRoot = cover });
            new SceneObject("Tools", kernel).Add<DebugSystem>();
        });

    private static void Press(Restaurant kitchen, string name) =>
        kitchen.Events.Publish(new PointerClickEvent(ButtonID.None, null!, new SceneObject(name)));
}
