using Orrin;
using Orrin.Scene;
using Saucepan.Content.Animators;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Tweens;
using Saucepan.Engine.Ui;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.StoveTop;

/// <summary>The hand that taps the stove's knob or the oven's button.</summary>
internal static class KnobHint
{
    public const float Seconds = 1.4f;

    private static readonly AnimatorController Tapping = MakeTapping();

    public static StoveAndOvenHintSystem Build(Scene scene, Transform knob)
    {
        var canvas = Controls.Screen("KnobHintCanvas");
        AddHand(canvas, "KnobHint", knob, EnablableType.StoveHeatHint);
        scene.Add(canvas);
        return new()
        {
            StoveButtonHintEnabled = Tell(EnablableType.StoveHeatHint, AnimatorCommands.Hinting, 1),
            StoveButtonHintDisabled = Tell(
                EnablableType.StoveHeatHint,
                AnimatorCommands.Disabling,
                0
            ),
            OvenButtonHintEnabled = Tell(EnablableType.OvenHeatHint, AnimatorCommands.Hinting, 1),
            OvenButtonHintDisabled = Tell(
                EnablableType.OvenHeatHint,
                AnimatorCommands.Disabling,
                0
            ),
        };
    }

    /// <param name="parent">Fills the screen.</param>
    public static void AddHand(SceneObject parent, string name, Transform knob, EnablableType type)
    {
        var hint = Controls.Element(parent, name, new(Vector2.Zero, Vector2.Zero, Vector2.Zero));
        var finger = Controls.Element(hint, "Finger", new(new(.5f), Vector2.Zero, Vector2.Zero));
        // Its pivot is the tip of the finger.
        Controls
            .Picture(
                finger,
                "Hand",
                "hand",
                new(new(.5f), Vector2.Zero, new(96, 108), pivot: new(.39f, .88f))
            )
            .Transform.LocalEulerAngles = new(0, 0, 50);
        hint.Add(new KnobFollower { Knob = knob });
        hint.Add(new Animator { Controller = Tapping });
        hint.Add(new EnablableComponent { Preference = new() { Types = [new(0, type)] } });
        hint.Add<EntityBehaviour>();
    }

    public static EnablerPreferenceReactiveProperty Tell(
        EnablableType hint,
        AnimatorCommands command,
        float delay
    ) => new(new() { Enablables = [new(hint, command, new(delay, delay))] });

    private static AnimatorController MakeTapping()
    {
        var hand = new AnimatorController("Knob hint");
        var layer = hand.Layer("Base Layer");
        layer.State("Disabling", new Clip("Hide", .2f).Scale("Finger", (0, 0, 0, 1)));
        layer.State(
            "Hinting",
            new Clip("Tap", Seconds, loops: true).Pose(static p =>
            {
                var lifted = 1 - Rhythm.Rise(p.Share, 0, .25f) + Rhythm.Rise(p.Share, .75f, 1);
                p.Move(
                    "Finger",
                    12 + 30 * lifted,
                    20 - 8 * lifted + 12 * Rhythm.Shake(p.Share, .25f, .75f, 2),
                    0
                );
                p.Scale("Finger", .95f + .2f * lifted, .95f + .2f * lifted, 1);
            })
        );
        return hand;
    }

    private sealed class KnobFollower : Behaviour, ILateUpdated
    {
        public Transform Knob { get; init; } = null!;

        [Inject]
        public CameraEntities Cameras { get; set; } = null!;

        public void OnLateUpdate()
        {
            if (Cameras.Rig?.Get<Camera>() is { } camera)
                Transform.Position = camera.WorldToScreen(Knob.Position) with { Z = 0 };
        }
    }
}
