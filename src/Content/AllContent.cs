/*
 * Makes the game's authored content known to a world and starts the game with it. Begin and
 * BeginWithoutScenes both hand Register to GameStart.Prepare; after that the one loads the starter
 * scene, and the other installs the systems and leaves the choice of scene to its caller. Register
 * passes sounds, resources, scenes and recipes to the world's directories, and then sets values on
 * some of the kernel's systems that only the content knows.
 */
using Saucepan.Content.Animators.Guests;
using Saucepan.Content.Condiments;
using Saucepan.Content.Cooking;
using Saucepan.Content.Dining;
using Saucepan.Content.Dining.Cleaning;
using Saucepan.Content.Dining.Decorations;
using Saucepan.Content.Dining.Rewards;
using Saucepan.Content.Film;
using Saucepan.Content.Hints;
using Saucepan.Content.Inventory;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Meals;
using Saucepan.Content.Parents;
using Saucepan.Content.Popups;
using Saucepan.Content.Recipes;
using Saucepan.Content.Rooms;
using Saucepan.Content.Samples;
using Saucepan.Content.Scenes;
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Guests;
using Saucepan.Content.Testers;
using Saucepan.Content.Texts;
using Saucepan.Content.Touches;
using Saucepan.Content.Ui;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game;
using Saucepan.Game.Flow.Languages;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Presentation.Sound;
using Tav.Base;
using Tav.Diagnostics;

namespace Saucepan.Content;

/// <summary>Everything authored, made known to a world under its paths. Nothing is built before it is asked for.</summary>
public static class AllContent
{
    /// <summary>Begins the whole game with its first picture; everything else follows from it.</summary>
    public static void Begin(World world)
    {
        // Has to come before the load below, which finds the starter scene by the path that
        // Register makes known. Install is not called here, unlike in BeginWithoutScenes.
        GameStart.Prepare(world, Register);
        TavDiagnostics.TryEnableDiagnoseOnStartup();
        TavBase.ComeUpWithFirstScene();
        world.Scenes.Load(StarterScene.Definition.Path);
    }

    /// <summary>Starts all systems and opens nothing, for a scene that is looked at on its own.</summary>
    public static void BeginWithoutScenes(World world)
    {
        GameStart.Prepare(world, Register);
        // Replaces the setup with an empty one, after Prepare so that nothing from the
        // registration overrides it, and before Install starts the system.
        KernelSystems.Authored<SceneLoadingSystem>(world).DefaultSetup = new();
        GameStart.Install(world);
    }

    /// <summary>
    /// Handed to GameStart.Prepare as a callback, and meant to run once for each world. It works on
    /// the world that it is given and keeps nothing itself.
    /// </summary>
    public static void Register(World world)
    {
        RegisterSounds(world);
        // The drawings go to the world's fonts, not to its resources like most of what follows.
        Drawings.AddTo(world.Fonts);
        TextFiles.Register(world.Resources);
        Surfaces.Register(world);
        GuestAnimators.Register(world.Resources);
        MenuMeals.Register(world);
        CharacterTemplates.Register(world.Resources);
        Ingredients.Register(world);
        Vessels.Register(world);
        CondimentRules.Register(world);
        StageHint.Register(world);
        OpeningFilm.Register(world.Resources);
        FrameworkScreens.Register(world.Resources);
        ParentsPages.Register(world);
        PopupScreens.Register(world.Resources);
        TesterTools.Register(world.Resources);
        RegisterScenes(world.Scenes);
        House.Register(world);
        // Each recipe registers what belongs to it, so a new one needs only its place in the
        // catalog and no line here.
        foreach (var recipe in RecipeCatalog.All)
            recipe.Register(world);
        RegisterSamples(world);
        // From here on nothing new is registered: authored systems get their values. They are
        // found by type, and have to be set before the systems start.
        LoadingCover.Author(KernelSystems.Authored<SceneLoadingSystem>(world));
        KernelSystems.Authored<IntroTransitionAudioSystem>(world).OpenKitchen =
            SceneSets.OpenKitchen;
        // A path in plain text, which the compiler can't check. Whoever renames the inventories'
        // path has to change it here too.
        KernelSystems.Authored<GameDataSystem>(world).inventoryPath = "Inventories";
        // Comes from the same class that registered the texts above, so the languages on offer and
        // the texts are kept in one place.
        KernelSystems.Authored<LanguageSwitchSystem>(world).Languages = TextFiles.Languages;
    }

    private static void RegisterSounds(World world)
    {
        var sounds = world.Sounds;
        SoundTable.Register(sounds);
        CleaningSounds.Register(sounds);
        DecorationSounds.Register(sounds);
        TraySounds.Register(sounds);
        EntranceSounds.Register(sounds);
        RewardSounds.Register(sounds);
        PreparationSounds.Register(sounds);
        CondimentSounds.Register(sounds);
        TouchSounds.Register(sounds);
        // The voices get the whole world, while the tables above need only its sounds. A new voice
        // is heard of here as soon as it is in Everyone.
        foreach (var voice in GuestVoice.Everyone)
            voice.Register(world);
    }

    /// <summary>In the order in which a player meets them.</summary>
    private static void RegisterScenes(SceneDirectory scenes)
    {
        // Registering only makes a scene known under its path; it is built when something loads
        // it. A scene that is left out can't be found by its path, neither by Begin nor by
        // --scene.
        scenes.Register(ExpansionLoaderScene.Definition);
        scenes.Register(StarterScene.Definition);
        scenes.Register(GameScene.Definition);
        scenes.Register(TitleScene.Definition);
        scenes.Register(OpenKitchenScene.Definition);
        scenes.Register(RecipeCoreScene.Definition);
        scenes.Register(DebugScene.Definition);
    }

    /// <summary>Small scenes to look at one thing on its own.</summary>
    private static void RegisterSamples(World world)
    {
        // Classes with a Register method of their own add what they have themselves; the others
        // offer one Definition, which is registered here. Samples are registered in the whole game
        // too, so that --scene can open one by its path, like Samples/Light. A new sample needs
        // its line in this method.
        BareTools.Register(world);
        CuttingSamples.Register(world);
        FoodSamples.Register(world);
        SauceSample.Register(world);
        SliceSample.Register(world);
        ParentsSamples.Register(world);
        world.Scenes.Register(AnalyticsSample.Definition);
        ViewSamples.Register(world);
        world.Scenes.Register(BrowningSample.Definition);
        world.Scenes.Register(CameraSample.Definition);
        world.Scenes.Register(CastSample.Definition);
        world.Scenes.Register(DialogsSample.Definition);
        world.Scenes.Register(GivingWaySample.Definition);
        world.Scenes.Register(GuestSample.Definition);
        world.Scenes.Register(HandsSample.Definition);
        world.Scenes.Register(PhysicsAreasSample.Definition);
        world.Scenes.Register(JuicerSample.Definition);
        world.Scenes.Register(LightSample.Definition);
        world.Scenes.Register(RecipeItemSample.Definition);
        world.Scenes.Register(ClippedSauceSample.Definition);
        world.Scenes.Register(ScreenSample.Definition);
        world.Scenes.Register(SteamSample.Definition);
        world.Scenes.Register(ToolboxSample.Definition);
        world.Scenes.Register(TourSample.Definition);
        world.Scenes.Register(WaypointSample.Definition);
        world.Scenes.Register(AnimatorsSample.Definition);
        world.Scenes.Register(WebViewSample.Definition);
        world.Scenes.Register(WorkplacesSample.Definition);
        world.Scenes.Register(TrayIconSample.Definition);
    }
}
