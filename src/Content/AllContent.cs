using Saucepan.Content.Animators.Guests;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Characters;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Meals;
using Saucepan.Content.Rooms;
using Saucepan.Content.Samples;
using Saucepan.Content.Scenes;
using Saucepan.Content.Sounds;
using Saucepan.Content.Start;
using Saucepan.Content.Texts;
using Saucepan.Content.Ui;
using Saucepan.Engine.Ticks;
using Saucepan.Game;
using Saucepan.Game.Flow.Languages;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Saving;
using Saucepan.Game.Presentation.Sound;
using Tav.Base;

namespace Saucepan.Content;

/// <summary>Everything authored, made known to a world under its paths. Nothing is built before it is asked for.</summary>
public static class AllContent
{
    /// <summary>Begins the whole game with its first picture; everything else follows from it.</summary>
    public static void Begin(World world)
    {
        GameStart.Prepare(world, Register);
        TavBase.ComeUpWithFirstScene();
        world.Scenes.Load(StarterScene.Definition.Path);
    }

    public static void Register(World world)
    {
        SoundTable.Register(world);
        Drawings.AddTo(world.Fonts);
        TextFiles.Register(world.Resources);
        Surfaces.Register(world);
        GuestAnimators.Register(world.Resources);
        MenuMeals.Register(world);
        Cast.Register(world);
        // The start goes on from one to the next.
        world.Scenes.Register(StarterScene.Definition);
        world.Scenes.Register(GameScene.Definition);
        world.Scenes.Register(TitleScene.Definition);
        world.Scenes.Register(OpenKitchenScene.Definition);
        world.Scenes.Register(RecipeCoreScene.Definition);
        world.Scenes.Register(DebugScene.Definition);
        House.Register(world);
        Drawer.Register(world);
        Ingredients.Register(world);
        Vessels.Register(world);
        HintHand.Register(world);
        Tools.Register(world);
        world.Scenes.Register(LightSample.Definition);
        world.Scenes.Register(HeatSample.Definition);
        world.Scenes.Register(HandsSample.Definition);
        world.Scenes.Register(BrowningSample.Definition);
        world.Scenes.Register(RecipeItemSample.Definition);
        world.Scenes.Register(ScreenSample.Definition);
        LoadingCover.Author(KernelSystems.Authored<SceneLoadingSystem>(world));
        KernelSystems.Authored<IntroTransitionAudioSystem>(world).OpenKitchen =
            SceneSets.OpenKitchen;
        KernelSystems.Authored<GameDataSystem>(world).inventoryPath = "Inventories";
        KernelSystems.Authored<LanguageSwitchSystem>(world).Languages = TextFiles.Languages;
        world.Scenes.Register(TourSample.Definition);
        world.Scenes.Register(CastSample.Definition);
        world.Scenes.Register(GuestSample.Definition);
        FoodSamples.Register(world);
        ViewSamples.Register(world);
    }
}
