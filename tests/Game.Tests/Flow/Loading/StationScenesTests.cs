/*
 * Checks which rooms are loaded at each stage of a recipe, on a strong and on a weak device. Rooms
 * are empty scenes with one-letter names, and the Restaurant scene holds the two systems that ask
 * for them. The test announces a stage, then Rooms lets time pass and returns the loaded letters.
 * The letters of an expected string must stand in the order that Rooms sorts by.
 */
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Loading.Sets;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Tests.Flow.Loading;

/// <summary>Which rooms are there while a recipe goes its way, told by their initials.</summary>
public sealed class StationScenesTests : IDisposable
{
    private readonly GameHost host = new();
    private readonly Container container;
    private readonly StreamSystem hub;
    private readonly IEntity recipe;

    public StationScenesTests()
    {
        var world = host.World;
        foreach (var scene in "CcFSOBKTL")
            world.Scenes.Register(new(scene.ToString(), _ => { }));
        world.Scenes.Register(
            new("Restaurant", scene => scene.Add("Rooms").Add(Stations()).SceneObject.Add(Table()))
        );
        container = GameStart.Run(
            world,
            _ =>
            {
                // The loading system gets a cover under its own object, so that fades have a
                // CanvasGroup to work on.
                var loader = KernelSystems.Authored<SceneLoadingSystem>(world);
                loader.CanvasRoot = new SceneObject("Cover", loader.SceneObject).Add(
                    new CanvasGroup()
                );
            }
        );
        hub = container.Resolve<StreamSystem>();
        recipe = container.Resolve<IPoolManager>().GetPool().CreateEntity("", null);
        recipe.AddComponent(new RecipeTagComponent());
    }

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Tier 2: cooking swaps T for the stations, serving brings T back beside them, and after
    /// cleaning O, B and K remain. Tier 0 adds L to the table, keeps just C of the stations while
    /// serving and ends with the table rooms alone.
    /// </summary>
    [Theory]
    [InlineData(2, "T", "CcFSOBK", "TCcFSOBK", "TOBK")]
    [InlineData(0, "TL", "CcFSOBK", "TLC", "TL")]
    public void Weak_machines_hold_the_stations_only_while_something_is_cooked(
        int tier,
        string atFirst,
        string cooking,
        string served,
        string cleaned
    )
    {
        // Published before the scene is loaded, so the first choice of table rooms already goes by
        // the tier.
        container.Resolve<IEventSystem>().Publish(new QualityLevelEvent(tier));
        host.World.Scenes.Load("Restaurant");
        Assert.Equal(atFirst, Rooms());
        hub.RecipeStartedAndFaded.SetAndNotify(recipe);
        Assert.Equal(cooking, Rooms());
        hub.RecipeCompletedAndFaded.SetAndNotify(recipe);
        Assert.Equal(served, Rooms());

        // The meal's end alone changes nothing: the table is cleaned first, and the camera comes back to it.
        container.Resolve<IEventSystem>().Publish(new FinishedEatingMealEvent());
        Assert.Equal(served, Rooms());
        container.Resolve<IEventSystem>().Publish(new CleaningEvent(IsFinished: true));
        Assert.Equal(served, Rooms());
        RestAtTable();
        Assert.Equal(cleaned, Rooms());
    }

    private static RecipeSceneDependencyLoadingSystem Stations() =>
        new()
        {
            RecipeCoreSetup = Set("C", "c"),
            FridgeSetup = Set("F"),
            StoveSetup = Set("S"),
            OvenSetup = Set("O"),
            BBQSetup = Set("B"),
            CuttingBoardSetup = Set("K"),
        };

    private static TableViewSceneDependencyLoadingSystem Table() =>
        new() { TableViewSetup = Set("T"), LowEndTableViewSetup = Set("L") };

    private static MultiSceneSetup Set(params string[] paths) =>
        new([.. paths.Select(path => new SceneSetup(path))]);

    /// <summary>
    /// Builds the camera switched off, with target and Idle state set before injection and
    /// activation, so it appears already resting at the table. That is the last condition for
    /// letting rooms go after cleaning.
    /// </summary>
    private void RestAtTable()
    {
        var stop = host.World.Scenes.Persistent.Add("Table");
        var camera = host.World.Scenes.Persistent.Add("Camera");
        camera.SetActive(false);
        camera.Add<Saucepan.Engine.Drawing.Camera>();
        camera.Add<Saucepan.Engine.Pointing.PointerRaycaster>();
        var rig = camera.Add<CameraComponent>();
        rig.CameraTarget.Value = stop.Add(new CameraTarget { Type = CameraTargetTag.Table });
        rig.State.Value = CameraState.Idle;
        camera.Add<Orrin.Scene.EntityBehaviour>();
        container.Inject(camera);
        camera.SetActive(true);
    }

    /// <summary>Once everything has settled.</summary>
    private string Rooms()
    {
        // Six seconds leave room for the fades of a change. Longer paths such as Restaurant are
        // left out, and C and c are two different rooms.
        host.RunFor(6);
        return string.Concat(
            host.World.Scenes.Loaded.Select(scene => scene.Path)
                .Where(path => path.Length == 1)
                .OrderBy("TLCcFSOBK".IndexOf)
        );
    }
}
