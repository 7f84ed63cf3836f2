/*
 * Builds the roller as nested objects and moves it with one controller shared by all rollers. Make
 * nests carriage, lean, axle and knife model, so that each can be moved or turned apart from the
 * others. The clips in MakeMovements address parts by the names "Carriage" and "Wheel", so these
 * must stay in step with the objects.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Cookware;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Content.Recipes.Pizza;

/// <summary>The roller: it runs through the pizza and back until the cut is done, then stands beside the stone for a moment.</summary>
internal static class PizzaCutter
{
    private const float WheelRadius = .045f;
    private const float Way = 2 * DoughModel.Radius;

    private static readonly AnimatorController Movements = MakeMovements();

    public static SceneObject Make(Transform restPlace)
    {
        var roller = new SceneObject("PizzaRoller");
        // The model points along +x with its wheel at 7 cm. It leans, so that one sees the wheel also from behind.
        var lean = new SceneObject("Lean", new("Carriage", roller));
        lean.Transform.LocalEulerAngles = new(0, 0, -16);
        var axle = new SceneObject("Axle", lean);
        axle.Transform.LocalPosition = new(0, WheelRadius, 0);
        axle.Transform.LocalRotation =
            Turn.About(Vector3.UnitY, -90) * Turn.About(Vector3.UnitZ, -38);
        var model = Knives.PizzaKnife.Make();
        model.SetParent(axle, keepWorldPose: false);
        // Puts the wheel's centre on the axle's origin, so that the axle's turns pivot about the
        // wheel.
        model.Transform.LocalPosition = -model.Find("Wheel")!.Transform.LocalPosition;
        roller.Add(new PizzaRollerComponent { Position = restPlace });
        roller.Add(new Animator { Controller = Movements });
        roller.Add<AudioBehaviour>();
        roller.Add<EntityBehaviour>();
        return roller;
    }

    private static AnimatorController MakeMovements()
    {
        var controller = new AnimatorController("Pizza cutter");
        var isOn = controller.Bool("IsOn");
        var layer = controller.Layer("Base Layer");
        var rolling = layer.State(
            "Rolling",
            new Clip("Roll", 1.6f, loops: true)
                .Event(0, nameof(AudioBehaviour.PlayAudio), "preparationBoard/cut/Pizza")
                .Pose(static poser =>
                {
                    // Out and back in one loop: share 0 gives 0, .25 gives half of Way, .5 all of
                    // it and 1 gives 0 again, so the loop closes without a jump.
                    var rolled = Way * (1 - float.CosPi(2 * poser.Share)) / 2;
                    poser.Move("Carriage", 0, 0, rolled);
                    // Distance over radius is the angle in radians: the wheel rolls without
                    // slipping, and backwards on the return.
                    poser.Turn("Wheel", 0, 0, -float.RadiansToDegrees(rolled / WheelRadius));
                })
        );
        var resting = layer.State(
            "Resting",
            new Clip("Rest", 1).Scale(
                "Carriage",
                (0, .5f, .5f, .5f),
                (.15f, 1, 1, 1),
                (.7f, 1, 1, 1),
                (.95f, .001f, .001f, .001f)
            )
        );
        // The flag is on while the roller rests, not while it cuts.
        rolling.To(resting, isOn.IsOn).Blending(0);
        resting.To(rolling, isOn.IsOff).Blending(0);
        return controller;
    }
}
