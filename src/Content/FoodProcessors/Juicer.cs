using Orrin.Scene;
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Stations;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Anchors;
using Saucepan.Game.Kitchen.Blender.Juicer;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Ui.Toggles;

namespace Saucepan.Content.FoodProcessors;

/// <summary>The juicer on the island, with its spout above the place of the dishware.</summary>
internal static class Juicer
{
    /// <summary>The toggle that brings it in and takes it away.</summary>
    public const string Toggle = "JuicerStand";

    /// <summary>At this size the longest food lies flat on the jar's floor.</summary>
    private const float Shrink = .75f;

    private static readonly VesselTemplate Jar = new(
        AbsorbType.Blender,
        new(JuicerModel.Prop, JuicerModel.Hollow)
    )
    {
        StackHeight = JuicerModel.Hollow.RimHeight + .1f,
    };

    /// <summary>From low, with the juicer and the glass side by side.</summary>
    public static Viewpoint View => IslandStation.ViewOfDish(new(-.11f, .285f, 0), 18, 1.17f);

    public static void Prepare()
    {
        JuicerModel.Prop.Prepare();
        JuicerModel.Stream.Prepare();
    }

    /// <summary>Hidden until its <see cref="Toggle"/> is switched on.</summary>
    public static SceneObject Build(Scene scene)
    {
        var stand = new SceneObject(Toggle);
        stand.Transform.Position =
            FloorPlan.Island + Island.Board - Vector3.UnitX * JuicerModel.Spout.X;
        var juicer = Jar.Make();
        juicer.SetParent(stand, keepWorldPose: false);
        Furnish(juicer);
        WidenDropPoint(juicer.Find("InputAnchor")!);
        AddLanding(juicer);

        var toggle = stand.Add<StageToggle>();
        var animator = stand.Add(new Animator { Controller = MachineMovements.JuicerStand });
        stand.Add(
            new AnimatorToggleComponent
            {
                Options = [new() { Toggle = toggle }],
                Animators = [animator],
            }
        );
        stand.Add(new ActivatableComponent { DisableDelay = .5f });
        stand.Add<EntityBehaviour>();
        return scene.Add(stand);
    }

    private static void Furnish(SceneObject juicer)
    {
        var machine = juicer.Find("Machine")!;
        var stream = JuicerModel.Stream.Make().Get<MeshRenderer>()!;
        stream.SceneObject.SetParent(machine, keepWorldPose: false);
        (stream.SharedMaterial, stream.Enabled) = (new("Juice", Shader.Liquid), false);
        var whirl = FoodProcessor.Furnish(juicer, JuicerModel.Hollow, Shrink, stream);
        juicer.Add(
            new JuicerComponent
            {
                Absorber = juicer.Get<AbsorberComponent>()!,
                PowerButtons = FoodProcessor.AddButtons(juicer, 1, new(.13f, .13f, .14f)),
                Particles = whirl.Particles,
            }
        );
        juicer.Add(
            new JuicerLook
            {
                Whirl = whirl,
                Blades = machine.Find("Blades")!.Transform,
                Stream = stream,
            }
        );
        juicer.Add(new Animator { Controller = MachineMovements.Juicer });
    }

    private static void AddLanding(SceneObject juicer)
    {
        var landing = new SceneObject("Landing", juicer);
        landing.Transform.LocalPosition = new(0, JuicerModel.Hollow.RimHeight, 0);
        landing.Add(new InputAnchorComponent { InputAnchor = landing.Transform });
        landing.Add<RetrievalIntoJar>();
    }

    /// <summary>What is let go over the motor or the glass goes into the jar too, and so does a tap on a tray.</summary>
    private static void WidenDropPoint(SceneObject anchor) =>
        anchor.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new(.09f, .02f, 0),
                Size = new(.5f, .56f, .3f),
            }
        );
}
