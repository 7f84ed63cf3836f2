/*
 * Registers two scenes for trying out cutting and combining by hand. Both begin with OpenStudio,
 * which adds pointing and a solid table to the plain studio, and take their foods from the world's
 * resources through MakeFood. One adds a knife and the surface it is drawn on, the other lets
 * berries fall on a dough that combines with them.
 */
using Orrin.Scene;
using Saucepan.Content.Cutting;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Knives;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Samples;

/// <summary>Two things that no station shows: the knife line, and a ball that takes up what falls on it.</summary>
internal static class CuttingSamples
{
    public static void Register(World world)
    {
        world.Scenes.Register(new("Samples/KnifeLine", BuildKnifeLine));
        world.Scenes.Register(new("Samples/Combining", BuildCombining));
    }

    /// <summary>A toast with cheese and a sausage to draw the pizza knife through, and a berry that is too small.</summary>
    private static void BuildKnifeLine(Scene scene)
    {
        OpenStudio(scene);
        // Kinematic, so the toast stays in place under the knife; the toppings are its children
        // and belong to its pose.
        var toast = MakeFood("Toast", new(-.03f, .01f, 0));
        toast.Get<Body>()!.IsKinematic = true;
        AddTopping(toast, "Cheese", Part.Box(.08f, .004f, .08f, .0015f).Painted("FFD25A"), .011f);
        AddTopping(toast, "Sausage", Part.Box(.03f, .008f, .03f, .004f).Painted("D9604C"), .017f);
        scene.Add(toast);
        scene.Add(MakeFood("Blueberry", new(.1f, .02f, 0)));

        scene.Add(KnifeSurface.Make(new(new(0, .15f, 0), new(1, .005f, 1))));
        var knife = new SceneObject("Knife");
        knife.Add<KnifeComponent>();
        knife.Add<StageToggle>();
        knife.Add<EntityBehaviour>();
        knife.Add<LineSystem>();
        scene.Add(knife);
    }

    private static void BuildCombining(Scene scene)
    {
        OpenStudio(scene);
        var dough = MakeFood("Dough", new(0, .04f, 0));
        dough.Get<Body>()!.IsKinematic = true;
        // Only objects on the food layers are considered for combining.
        dough.Add(new CombineMeshComponent { layerMask = LayerMaskUtilities.FoodMask });
        dough.Add(new StageToggle { IsOn = true });
        scene.Add(dough);
        for (var i = 0; i < 5; i++)
        {
            // Five berries on a ring of radius .035, 72 degrees apart. They start at heights .3,
            // .7, 1.1, 1.5 and 1.9, so they land one after another and not all at once.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 5);
            scene.Add(MakeFood("Blueberry", new(sin * .035f, .3f + i * .4f, cos * .035f)));
        }
    }

    private static void OpenStudio(Scene scene)
    {
        Studio.Open(scene, new(0, .45f, .4f), Vector3.Zero, 35);
        // Camera and table are found by the names that Studio.Open gives them, so it has to run
        // first.
        var camera = scene.Find("Camera")!;
        camera.Add<PointerRaycaster>();
        camera.Add<CameraComponent>();
        camera.Add<EntityBehaviour>();
        var table = scene.Find("Table")!;
        table.Layer = Layers.Find("Static");
        // The box reaches from -.04 to 0 in height, so its top is level with y = 0 and falling
        // things come to rest there.
        table.Add(new BoxCollider { Center = new(0, -.02f, 0), Size = new(12, .04f, 12) });
    }

    private static SceneObject MakeFood(string name, Vector3 place)
    {
        // Each call places a copy, so the loaded resource keeps its own pose and one food can be
        // used many times, as the berries are.
        var food = World.Current.Resources.Load<SceneObject>($"Foods/{name}")!.Copy();
        food.Transform.Position = place;
        return food;
    }

    private static void AddTopping(SceneObject toast, string name, Part shape, float height)
    {
        var topping = new Prop(name, () => shape).Make();
        // The world pose isn't kept, because the next line sets the place relative to the toast:
        // height counts from the toast's origin, not from the table.
        topping.SetParent(toast, keepWorldPose: false);
        topping.Transform.LocalPosition = new(0, height, 0);
    }
}
