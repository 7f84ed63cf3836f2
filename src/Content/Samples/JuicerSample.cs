using Orrin;
using Orrin.Scene;
using Saucepan.Content.Cameras;
using Saucepan.Content.FoodProcessors;
using Saucepan.Content.Inventory;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Cookware;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Rooms;
using Saucepan.Content.Serving;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Inventory;
using Saucepan.Game.Inventory.Display;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Samples;

/// <summary>The juicer with a glass under its spout. The trays hold three fruits, and are filled again after each glass.</summary>
internal static class JuicerSample
{
    public static readonly SceneDefinition Definition = new(
        "Samples/Juicer",
        Build,
        Juicer.Prepare
    );

    private static readonly Hollow Glass = Crockery.Tumbler.Hollow;

    private static readonly Prop Drink = new(
        "Drink",
        () =>
            Part.Lathe(
                    .003f,
                    32,
                    new(0, 0),
                    new(Glass.Floor.X - .002f, 0),
                    new(Glass.Rim.X - .004f, .138f),
                    new(0, .138f)
                )
                .Painted("FFFFFF")
    )
    {
        Shade = 0,
    };

    private static void Build(Scene scene)
    {
        World.Current.Scenes.Load(House.Kitchen);
        var targets = CameraWork.Build(scene, CameraTargetTag.Recipe);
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
        var glass = DishwareCatalog.Glass.Build(scene);
        glass.Get<StageToggle>()!.IsOn = true;
        var drink = FoodProcessor.AddPoint(glass, "Drink", Glass.FloorHeight).SceneObject;
        var look = FoodProcessor
            .AddPoint(drink, "Level", 0)
            .SceneObject.Add(
                new SkinnedMeshRenderer
                {
                    SharedMesh = Drink.Mesh,
                    SharedMaterial = new("Drink", Shader.Liquid),
                    CastsShadow = false,
                }
            );
        var filling = new AnimatorController("Drink");
        filling.Float("Percent");
        filling
            .Layer("Base Layer")
            .State(
                "Level",
                new Clip("Level", 1).Pose(static p =>
                {
                    var width = float.Lerp(Glass.Floor.X / Glass.Rim.X, 1, p["Percent"]);
                    p.Scale("Level", width, p["Percent"], width);
                })
            );
        drink.Add(new LiquidComponent { Renderer = look });
        drink.Add<ColorComponent>();
        drink.Add(new Animator { Controller = filling });
        drink.Add<EntityBehaviour>();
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
            OnEvent<FoodProcessingCompleted>(_ => After(4, FillTrays));
        }

        private void FillTrays()
        {
            foreach (var (tray, fruit) in Trays.Entities.Zip(Fruits))
            {
                var template = World.Resources.Load<SceneObject>($"Foods/{fruit}")!;
                var food = TemplateFactory.Instantiate(template).Get<EntityBehaviour>()!.Entity;
                EventSystem.Publish(new AddIngredientFromFridgeToInventory(tray, template, [food]));
            }
            Toggles.GetStageToggle(InventoryPanelSystem.PanelPath)!.IsOn = true;
            Toggles.GetStageToggle(InventoryPanelSystem.StripPath)!.IsOn = true;
        }
    }
}
