using Orrin.Scene;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Dish.Spicing;
using Saucepan.Game.Fluids.Dots;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Fluids.Sauces;

namespace Saucepan.Content.Condiments;

/// <summary>The systems that pour, sprinkle and season, and the boxes for them.</summary>
internal static class CondimentRules
{
    private const string BoxesPath = "Condiments/Boxes";

    public static void Register(World world) =>
        world.Resources.Register(
            BoxesPath,
            static () => new Boxes(CondimentCatalog.Savoury.Make(), CondimentCatalog.Sweet.Make())
        );

    /// <summary>For the scene that stays: dots and tastes go to the table with the dish.</summary>
    public static void Build(Scene scene)
    {
        var space = scene.Add("SauceSimulationSpace");
        space.Add<SauceSimulationSpace>();
        space.Add<EntityBehaviour>();

        // Each keeps its pool below an object of its own.
        scene.Add("PourItems").Add<PourSystem>();
        scene.Add("SauceStreams").Add<PourSauceSystem>();
        scene.Add("SauceDrops").Add<FluidSauceSystem>();
        scene.Add("SauceSurfaces").Add<DeformableSauceSystem>();
        scene.Add("SauceDots").Add<SauceParticleSystem>();
        scene.Add("CondimentCopies").Add<DragCondimentSystem>();

        var systems = scene.Add("CondimentSystems");
        systems.Add<CondimentsSystem>();
        systems.Add<CondimentTransitionSystem>();
        systems.Add<FruitLoopsSystem>();
        systems.Add(new PourableCondimentSystem { PourableCondimentTemplate = MakeSeasoning() });
        systems.Add<DishSpicingSystem>();
        // The longest warning and then at least 4 s of quiet.
        systems.Add(new DishSpicingAudioSystem { WarningInterval = new(5.5f, 6.5f) });
        systems.Add<CondimentAudioSystem>();
        systems.Add<DishAbsorbAudioSystem>();
    }

    public static void PrepareBoxes() =>
        Parallel.Invoke(CondimentCatalog.Savoury.Prepare, CondimentCatalog.Sweet.Prepare);

    /// <summary>For the scene that all recipes share.</summary>
    public static void BuildBoxes(Scene scene)
    {
        var boxes = World.Current.Resources.Load<Boxes>(BoxesPath)!;
        scene
            .Add("CondimentBoxes")
            .Add(
                new RecipeCustomCondimentsLoadingSystem
                {
                    NormalItems = [boxes.Savoury],
                    SmoothieItems = [boxes.Sweet],
                }
            );
    }

    private static SceneObject MakeSeasoning()
    {
        var seasoning = new SceneObject("Seasoning");
        seasoning.Add<SpicyComponent>();
        seasoning.Add<PepperComponent>();
        seasoning.Add<SourComponent>();
        seasoning.Add<SaltyComponent>();
        return seasoning;
    }

    /// <summary>Made once: the pools know their things by template, and outlive the kitchen.</summary>
    private sealed record Boxes(SceneObject Savoury, SceneObject Sweet);
}
