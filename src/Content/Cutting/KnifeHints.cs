using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Saucepan.Game.Cutting.Board;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Content.Cutting;

/// <summary>The hands that show a swipe and a tap on the food.</summary>
internal static class KnifeHints
{
    private static readonly AnimatorController Swiping = Swipe(new(0, -230));

    private static readonly AnimatorController Tapping = MakeController(
        new Clip("Tap", 1.1f, loops: true)
            .Move(
                "Finger",
                (0, 14, -20, 0),
                (.3f, 0, 0, 0),
                (.45f, 0, 0, 0),
                (.75f, 14, -20, 0),
                (1.1f, 14, -20, 0)
            )
            .Scale(
                "Finger",
                (0, 1.1f, 1.1f, 1),
                (.3f, .88f, .88f, 1),
                (.45f, .88f, .88f, 1),
                (.75f, 1.1f, 1.1f, 1),
                (1.1f, 1.1f, 1.1f, 1)
            )
            .Scale(
                "Mark",
                (0, 0, 0, 1),
                (.28f, 0, 0, 1),
                (.6f, 1, 1, 1),
                (.7f, 1.1f, 1.1f, 1),
                (.74f, 0, 0, 1),
                (1.1f, 0, 0, 1)
            )
    );

    public static CuttingBoardHintSystem Build(Scene scene)
    {
        const EnablableType swipe = EnablableType.KnifeSwipeHint,
            tap = EnablableType.KnifeTapHint;
        var canvas = Controls.Screen("KnifeHints");
        var system = new CuttingBoardHintSystem
        {
            KnifeSwipeHint = AddHand(canvas, swipe, Swiping, "hint-dashes", new(20, 240)),
            KnifeTapHint = AddHand(canvas, tap, Tapping, "hint-ring", new(84)),
            KnifeSwipeHintEnabled = Tell(swipe, AnimatorCommands.Hinting, .5f),
            KnifeSwipeHintDisabled = Tell(swipe, AnimatorCommands.Disabling, 0),
            KnifeTapHintEnabled = Tell(tap, AnimatorCommands.Hinting, .5f),
            KnifeTapHintDisabled = Tell(tap, AnimatorCommands.Disabling, 0),
        };
        scene.Add(canvas);
        return system;
    }

    /// <param name="way">In pixels, from one end of the stroke to the other.</param>
    public static AnimatorController Swipe(Vector2 way) =>
        MakeController(
            new Clip("Swipe", 1.7f, loops: true)
                .Move(
                    "Finger",
                    (0, -way.X / 2, -way.Y / 2, 0),
                    (.4f, -way.X / 2, -way.Y / 2, 0),
                    (1, way.X / 2, way.Y / 2, 0),
                    (1.7f, way.X / 2, way.Y / 2, 0)
                )
                .Scale(
                    "Finger",
                    (0, 0, 0, 1),
                    (.2f, 1.1f, 1.1f, 1),
                    (.38f, .92f, .92f, 1),
                    (1.05f, .92f, .92f, 1),
                    (1.3f, 0, 0, 1),
                    (1.7f, 0, 0, 1)
                )
                .Scale(
                    "Mark",
                    (0, 0, 0, 1),
                    (.25f, 1, 1, 1),
                    (1.1f, 1, 1, 1),
                    (1.3f, 0, 1, 1),
                    (1.7f, 0, 0, 1)
                )
        );

    public static RectTransform AddHand(
        SceneObject canvas,
        EnablableType type,
        AnimatorController movements,
        string mark,
        Vector2 markSize
    )
    {
        var middle = new Vector2(.5f);
        var hint = Controls.Element(
            canvas,
            $"{type}",
            new(Vector2.Zero, Vector2.Zero, Vector2.Zero)
        );
        Controls.Picture(hint, "Mark", mark, new(middle, Vector2.Zero, markSize));
        var finger = Controls.Element(hint, "Finger", new(middle, Vector2.Zero, Vector2.Zero));
        // Its pivot is the tip of the finger.
        var hand = Controls.Picture(
            finger,
            "Hand",
            "hand",
            new(middle, Vector2.Zero, new(96, 108), pivot: new(.39f, .88f))
        );
        hand.Transform.LocalEulerAngles = new(0, 0, 32);
        hint.Add(new Animator { Controller = movements });
        hint.Add(new EnablableComponent { Preference = new() { Types = [new(0, type)] } });
        hint.Add<EntityBehaviour>();
        return hint.Get<RectTransform>()!;
    }

    private static EnablerPreferenceReactiveProperty Tell(
        EnablableType hint,
        AnimatorCommands command,
        float delay
    ) => new(new() { Enablables = [new(hint, command, new(delay, delay))] });

    public static AnimatorController MakeController(Clip showing)
    {
        var controller = new AnimatorController($"{showing.Name} hint");
        var layer = controller.Layer("Base Layer");
        layer.State(
            "Disabling",
            new Clip("Hide", .2f).Scale("Finger", (0, 0, 0, 1)).Scale("Mark", (0, 0, 0, 1))
        );
        layer.State("Hinting", showing);
        return controller;
    }
}
