/*
 * Assembles the scene that stays through a visit: camera targets, input masks, music, the systems
 * that load rooms, and the exit. Build makes the camera targets and the exit panel first, because
 * BuildRecipes needs both. BuildRecipes then creates the menu, the recipe panels and the tray
 * strip, and hands their toggles and buttons to the systems for undoing, resetting and going back.
 * Those systems share the same panel objects, so the panels have to exist before the systems are
 * wired.
 */
using Saucepan.Content.Cameras;
using Saucepan.Content.Condiments;
using Saucepan.Content.Dining;
using Saucepan.Content.Dining.Decorations;
using Saucepan.Content.Dining.Rewards;
using Saucepan.Content.Hints;
using Saucepan.Content.Inventory;
using Saucepan.Content.Models.Meals;
using Saucepan.Content.OpenKitchen;
using Saucepan.Content.Recipes;
using Saucepan.Content.Serving;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Intro;
using Saucepan.Game.Flow.Leaving;
using Saucepan.Game.Flow.Loading.Sets;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Inventory.Undo;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Presentation.Ui.Buttons;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Scenes;

/// <summary>
/// The game from the title's start button to the way out: the camera, what leads it through the house, and the rules
/// about which rooms are there. The rooms themselves come and go.
/// </summary>
internal static class OpenKitchenScene
{
    public static readonly SceneDefinition Definition = new(SceneSets.OpenKitchen, Build, Prepare);

    /// <summary>
    /// The three run side by side, so none may count on another having finished. Parallel.Invoke
    /// returns when the last is done, and a failure in any of them comes out as an
    /// AggregateException.
    /// </summary>
    public static void Prepare() =>
        Parallel.Invoke(MenuMeals.Prepare, Visits.Prepare, DecorationCatalog.Prepare);

    private static void Build(Scene scene)
    {
        scene.Carry(SceneSets.Kitchen);
        // The root of the camera targets; the menu adds its ordering views under it, and the back
        // button later finds the overview there.
        var targets = CameraWork.Build(scene, CameraTargetTag.Table);
        InputMasks.Build(scene);
        scene.Add("Promotion").Add<TavCrossPromoDismissalSystem>();
        scene.Add("Music").Add<CameraTransitionAudioSystem>();
        // Both loading systems end up on the one "Rooms" object, since the second is added through
        // the SceneObject of the first. They are given scene sets and not scenes, so which scenes
        // a room consists of is decided in SceneSets.
        scene
            .Add("Rooms")
            .Add(
                new TableViewSceneDependencyLoadingSystem
                {
                    TableViewSetup = SceneSets.TableView,
                    LowEndTableViewSetup = SceneSets.LowEndTableView,
                }
            )
            .SceneObject.Add(
                new RecipeSceneDependencyLoadingSystem
                {
                    RecipeCoreSetup = SceneSets.Recipe,
                    FridgeSetup = SceneSets.Fridge,
                    StoveSetup = SceneSets.Stove,
                    OvenSetup = SceneSets.Oven,
                    BBQSetup = SceneSets.Barbecue,
                    CuttingBoardSetup = SceneSets.CuttingBoard,
                }
            );
        var exit = ExitPanel.Build(scene);
        // Three sets are named because leaving swaps the title for the kitchen and whatever was
        // loaded for cooking; SceneSets.Cooking joins the recipe core with the fridge and the four
        // work stations.
        scene
            .Add("Exit")
            .Add(
                new ExitRestaurantSystem
                {
                    ExitButtonPanelToggle = exit.Panel,
                    ExitButton = exit.Button,
                    IntroSetup = SceneSets.Intro,
                    OpenKitchenSetup = SceneSets.Kitchen,
                    RecipeSetup = SceneSets.Cooking,
                }
            );
        BuildRecipes(scene, targets, exit);
        RewardRules.Build(scene, targets);
        StageHint.Build(scene);
    }

    /// <summary>The menu, and the way through the recipes on it.</summary>
    private static void BuildRecipes(
        Scene scene,
        SceneObject targets,
        (StageToggle Panel, ConfirmableButtonComponent Button) exit
    )
    {
        var menu = new MenuBook(scene, CameraTargets.AddOrderingViews(targets));
        var panels = new RecipePanels(scene);
        var trays = TrayStrip.Build(scene);
        DishRules.Build(scene);
        CondimentRules.Build(scene);
        OpenKitchenStep.Build(scene, targets);
        // Takes the undo panel and its button from the recipe panels and the food from the tray
        // strip, so both must be built by now. The back panel must carry a BackComponent.
        scene
            .Add("UndoneFood")
            .Add(
                new UndoSystem
                {
                    UndoPanelToggle = panels.Undo,
                    UndoToggle = panels.UndoButton,
                    InventoryPanel = trays,
                    BackComponent = panels.Back.Get<BackComponent>()!,
                }
            );
        var systems = scene.Add("Recipes");
        systems.Add<StageNavigationSystem>();
        systems.Add<AdvanceStageSystem>();
        systems.Add(new GoBackSystem { UndoPanel = panels.Undo });
        systems.Add(
            new ResetRecipeSystem
            {
                ResetRecipeButtonPanelToggle = panels.Reset,
                ResetRecipeButton = panels.ResetButton,
            }
        );
        // Gathers each panel with its toggle, so that the back key can do what the buttons on the
        // screen do. The overview's panels are looked up in the scene instead of being passed in,
        // so this has to stay below the steps that build them. The overview toggle is found by the
        // name of the enum member: rename the target without the tag, and the lookup fails here.
        systems.Add(
            new BackButtonSystem
            {
                ExitPanel = exit.Panel,
                ExitToggle = exit.Button.ConfirmableToggle,
                ResetRecipePanel = panels.Reset,
                ResetRecipeToggle = panels.ResetButton.ConfirmableToggle,
                BackToOverviewPanel = OverviewButton.Find(scene, OverviewButton.Panel),
                OverviewPanel = OverviewButton.Find(scene, OverviewButton.FridgePanel),
                BackToOverviewToggle = targets
                    .Find(nameof(CameraTargetTag.Overview))!
                    .Get<StageToggle>(),
                BackPanel = panels.Back,
                BackToggle = panels.BackButton,
                UndoPanel = panels.Undo,
                UndoToggle = panels.UndoButton,
            }
        );
        // Gets the same menu book that was built above, so the dining table and the recipes work
        // with one menu.
        DiningTable.AddSystems(scene, menu);
    }
}
