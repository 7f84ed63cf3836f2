/*
 * Runs the kitchen's juicer on its own, with an endless supply of fruit. Build loads the kitchen,
 * moves the recipe camera to the juicer, switches the juicer on and adds trays, glass and sounds.
 * HandsOutFruit then keeps it going: it fills the trays shortly after the start and again after
 * each completed processing.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Content.Cameras;
using Saucepan.Content.FoodProcessors;
using Saucepan.Content.Inventory;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Recipes.Smoothie;
using Saucepan.Content.Rooms;
using Saucepan.Content.Serving;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Foundation;
using Saucepan.Game.Inventory;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Smoothie;

namespace Saucepan.Content.Samples;

/// <summary>The juicer with a glass under its spout. The trays hold three fruits, and are filled again after each glass.</summary>
internal static class JuicerSample
{
    public static readonly SceneDefinition Definition = new(
        "Samples/Juicer",
        Build,
        Juicer.Prepare
    );

    /// <summary>
    /// Level 0 means that the glass starts out empty.
    /// </summary>
    private static readonly GlassTemplate Glass = new(SmoothieGlass.Tall, level: 0);

    private static void Build(Scene scene)
    {
        World.Current.Scenes.Load(House.Kitchen);
        var targets = CameraWork.Build(scene, CameraTargetTag.Recipe);
        // CameraWork names its targets after the tag, so this looks for "Recipe/Eye". The recipe
        // view is then overwritten with the juicer's own.
        var eye = targets.Find($"{CameraTargetTag.Recipe}/Eye")!.Transform;
        (eye.Position, eye.Rotation) = (Juicer.View.Eye, Juicer.View.Rotation);
        InputMasks.Build(scene);
        TrayStrip.Build(scene);
        Juicer.Build(scene).Get<StageToggle>()!.IsOn = true;
        AddGlass(scene);
        scene.Add(BlenderSounds.MakeMotors());
        scene.Add("Fruit").Add<HandsOutFruit>();
    }

    private static void AddGlass(Scene scene)
    {
        DishwareCatalog.Glass.Build(scene).Get<StageToggle>()!.IsOn = true;
        var glass = new SceneObject("Drinks");
        glass.Transform.Position = FloorPlan.Island + Island.Board;
        // Model and contents drop their own world pose and take the parent's, so both end up at
        // the board on the island. The whole is put together before it joins the scene.
        Glass.MakeModel().SetParent(glass, keepWorldPose: false);
        Glass.MakeContents().SetParent(glass, keepWorldPose: false);
        glass.Add<GlassesSystem>();
        glass.Add<CreamSystem>();
        scene.Add(glass);
    }

    private sealed class HandsOutFruit : SystemBehaviour
    {
        private static readonly string[] Fruits = ["Strawberry", "Banana", "Pitaya"];

        [Inject]
        public InventoryEntities Trays { get; set; } = null!;

        [Inject]
        public StageToggleEntities Toggles { get; set; } = null!;

        protected override void OnEnable()
        {
            After(.5, FillTrays);
            // Each completed processing plans a refill of its own, 4 seconds later, which leaves
            // time to look at the full glass.
            OnEvent<FoodProcessingCompleted>(_ => After(4, FillTrays));
        }

        private void FillTrays()
        {
            // Zip stops at the shorter list: a fourth tray would stay empty, and with two trays
            // the third fruit is left out. The order of the tray entities decides who gets which
            // fruit.
            foreach (var (tray, fruit) in Trays.Entities.Zip(Fruits))
            {
                var template = World.Resources.Load<SceneObject>($"Foods/{fruit}")!;
                // Makes a new food for each refill, since the event hands over the entity itself
                // along with its template. The template must carry an EntityBehaviour.
                var food = TemplateFactory.Instantiate(template).Get<EntityBehaviour>()!.Entity;
                EventSystem.Publish(new AddIngredientFromFridgeToInventory(tray, template, [food]));
            }
            // Both toggles are switched on after each refill, so a panel that was closed in the
            // meantime opens again.
            Toggles.GetStageToggle(StaticVariables.InventoryPanelName)!.IsOn = true;
            Toggles.GetStageToggle(StaticVariables.InventoryPanelContainerName)!.IsOn = true;
        }
    }
}
