using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Retrieval;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Samples;

/// <summary>A worktop to try the hands on: vegetables to push, throw and flip, tools to carry, pots to fill.</summary>
public static class HandsSample
{
    private static readonly FoodType[] Vegetables =
    [
        FoodType.Carrot,
        FoodType.Tomato,
        FoodType.Onion,
        FoodType.Mushroom,
        FoodType.Cucumber,
    ];

    /// <summary>
    /// The box is .04 high and centred at -.02, so its top lies at y = 0 and things placed at
    /// height 0 stand on it.
    /// </summary>
    private static readonly Lazy<Mesh> Worktop = new(() =>
        new MeshBuilder("worktop")
            .Add(Part.Box(1.7f, .04f, .8f, .01f).Painted(new Paint("FFF8EA", .2f)).At(0, -.02f, 0))
            .Build()
    );

    private static readonly Lazy<Mesh> Wall = new(() =>
        new MeshBuilder("wall")
            .Add(Part.Box(4, 2, .04f, .01f).Painted(new Paint("FFE3B8", .05f)).At(0, .6f, 0))
            .Build()
    );

    public static readonly SceneDefinition Definition = new("Samples/Hands", Build, Prepare);

    /// <summary>
    /// Builds the vegetables and both meshes ahead of Build, so that the scene does not have to
    /// wait for them when it opens.
    /// </summary>
    internal static void Prepare()
    {
        Parallel.ForEach(Vegetables, static food => Ingredients.Of(food).Prepare());
        _ = (Worktop.Value, Wall.Value);
    }

    private static void Build(Scene scene)
    {
        AddCamera(scene);
        AddWorktop(scene);
        Put(scene, "Vessels/Pot", new(-.28f, 0, -.14f), 20);
        Put(scene, "Vessels/Plate", new(.24f, 0, .06f));
        // One group is shared by both tools, so it has to exist before either is added.
        var condiments = scene.Add("Condiments").Add<DragGroup>();
        AddTool(scene, "Tools/Salt", new(.54f, 0, -.12f), condiments);
        AddTool(scene, "Tools/Ketchup", new(.64f, 0, -.02f), condiments);
        // The enum name is part of the template path, as in "Foods/Carrot". The vegetables start
        // .06 above the worktop, from x = -.5 to .06 in steps of .14, each turned 40 further than
        // the last.
        for (var i = 0; i < Vegetables.Length; i++)
            Put(scene, $"Foods/{Vegetables[i]}", new(-.5f + i * .14f, .06f, .2f), i * 40);
    }

    private static void AddTool(Scene scene, string template, Vector3 place, DragGroup group)
    {
        // The template must carry a DragComponent and a MeshRenderer: the first is used here and
        // in LendsCopy, the second is read when a copy is lent.
        var tool = Put(scene, template, place);
        tool.Get<DragComponent>()!.Group = group;
        tool.Add<LendsCopy>();
    }

    internal static void AddCamera(Scene scene)
    {
        // The stop has the same Slice tag as the floor's CameraTagComponent in AddWorktop; change
        // them together.
        var stop = scene.Add("Stop").Add(new CameraTarget { Type = CameraTargetTag.Slice });
        var camera = scene.Add("Camera");
        camera.Transform.Position = new(0, .86f, 1.2f);
        camera.Transform.Rotation = Turn.LookCamera(
            new Vector3(0, .02f, -.02f) - camera.Transform.Position
        );
        camera.Add(new Camera { Background = Color.Hex("FFECD2") });
        camera.Add<PointerRaycaster>();
        camera.Add<CameraComponent>().CameraTarget.Value = stop;
        camera.Add<EntityBehaviour>();
        Studio.AddLight(scene);
    }

    /// <returns>What tells whether a finger holds food.</returns>
    internal static InteractableComponent AddWorktop(Scene scene)
    {
        var top = scene.Add("Worktop");
        top.Layer = Layers.Find("Static");
        top.Add(new MeshRenderer { SharedMesh = Worktop.Value });
        // Collider and mesh have the same size and centre, here and for the wall. If one is
        // changed alone, things will rest above or inside what is seen.
        top.Add(new BoxCollider { Center = new(0, -.02f, 0), Size = new(1.7f, .04f, .8f) });
        var wall = scene.Add("Wall");
        wall.Layer = top.Layer;
        // The wall is .04 thick, so at -.42 its front face lies at -.4, exactly at the worktop's
        // back edge, and leaves no gap between them.
        wall.Transform.Position = new(0, 0, -.42f);
        wall.Add(new MeshRenderer { SharedMesh = Wall.Value });
        wall.Add(new BoxCollider { Center = new(0, .6f, 0), Size = new(4, 2, .04f) });

        var hands = scene.Add("Hands");
        hands.Add(new StageToggle { IsOn = true });
        hands.Add<TouchItemComponent>();
        // Worktop and wall are on the Static layer, which ConstrainMask includes next to
        // kitchenware and food. On a layer outside the mask they would no longer count for it.
        hands.Add(
            new DragItemComponent
            {
                LayerMask = LayerUtilities.CombinedFoodLayer,
                ConstrainMask = Layers.Mask("Static", "Kitchenware", "Food"),
            }
        );
        hands.Add<FlipItemComponent>();
        var touched = hands.Add<InteractableComponent>();
        hands.Add<EntityBehaviour>();

        // This point, .12 above the worktop, is handed to the retriever below and so has to be
        // made before it.
        var anchor = scene.Add("DropPoint");
        anchor.Transform.Position = new(0, .12f, .1f);
        var dropPoint = anchor.Add(new InputAnchorComponent { InputAnchor = anchor.Transform });
        anchor.Add<EntityBehaviour>();

        // The trigger reaches from y = -1 to -.6, well below the worktop, and measures 6 by 6, so
        // that things falling off an edge pass into it. Its layer keeps it out of default
        // raycasts.
        var floor = scene.Add("Floor");
        floor.Transform.Position = new(0, -.8f, 0);
        floor.Layer = LayerUtilities.IgnoreRaycast;
        var area = floor.Add(new BoxCollider { IsTrigger = true, Size = new(6, .4f, 6) });
        floor.Add(new CameraTagComponent { Tag = CameraTargetTag.Slice });
        floor.Add(new ObjectRetrieverComponent { InputAnchor = dropPoint, TriggerArea = area });
        floor.Add<EntityBehaviour>();
        return touched;
    }

    internal static SceneObject Put(Scene scene, string template, Vector3 place, float turnedY = 0)
    {
        // Works on a copy, so one template can be put down several times. Place and turn are set
        // before the copy joins the scene.
        var thing = World.Current.Resources.Load<SceneObject>(template)!.Copy();
        thing.Transform.LocalPosition = place;
        thing.Transform.LocalEulerAngles = new(0, turnedY, 0);
        return scene.Add(thing);
    }

    /// <summary>Gives the finger a copy of the tool to carry, as the feature does that owns a tool.</summary>
    private sealed class LendsCopy : Behaviour
    {
        protected override void OnStart()
        {
            var tool = Get<DragComponent>()!;
            tool.RenderTouchObjectWhileDragging = false;
            // Shared by both subscriptions: the first stores the copy here, the second destroys
            // it.
            SceneObject? lent = null;
            tool.Dragging.Subscribe(dragging =>
            {
                // The end of a drag does not remove the copy. It stays until Target becomes null,
                // so whoever clears Target decides how long it is seen.
                if (!dragging)
                    return;
                tool.StartPosition = Transform.Position;
                // Assignment runs from right to left, so lent already holds the new copy when
                // Target tells its subscribers.
                tool.Target.Value = lent = Lend();
            });
            tool.Target.Subscribe(target =>
            {
                // Target can be null before anything was lent, and the copy may be gone already;
                // OrNull and ?. let both cases pass.
                if (target == null)
                    lent.OrNull()?.Destroy();
            });
        }

        private SceneObject Lend()
        {
            // The copy has the tool's mesh and material but no collider or drag component, so it
            // is there to be seen and cannot be picked up itself.
            var copy = new SceneObject($"Carried{Name}");
            copy.Add(
                new MeshRenderer
                {
                    SharedMesh = Get<MeshRenderer>()!.SharedMesh,
                    SharedMaterial = Get<MeshRenderer>()!.SharedMaterial,
                }
            );
            copy.Transform.WorldPose = Transform.WorldPose;
            return SceneObject.Scene!.Add(copy);
        }
    }
}
