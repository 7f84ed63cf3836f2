/*
 * Sets up the idle hint: when it comes, and the hand that shows it. Register gives the hint system
 * one optional hint with a delay of 6 to 8, and the commands that end optional and required hints.
 * Add builds a hand that answers to the optional type and plays the shared Tapping controller. The
 * controller's states Hinting and Disabling bear the names of the commands that Register hands
 * over, so the two have to be kept alike.
 */
using Orrin.Scene;
using Saucepan.Content.Ui;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Ui;
using Saucepan.Game;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;
using Saucepan.Game.Presentation.Ui.Hints;

namespace Saucepan.Content.Recipes;

/// <summary>A hand that taps towards the way on when a child has done nothing for a while.</summary>
internal static class HintHand
{
    private static readonly AnimatorController Tapping = MakeController();

    /// <summary>Which hint belongs where; recipes put theirs before the general one.</summary>
    public static void Register(World world)
    {
        // The one hint and both disablers are assigned outright, so a second call replaces them
        // and adds nothing.
        var system = KernelSystems.Authored<GenericStageHintSystem>(world);
        system.Hints = [Tell(EnablableType.OptionalHint, AnimatorCommands.Hinting, new(6, 8))];
        system.RequiredHintDisablerPreference = Tell(
            EnablableType.RequiredHint,
            AnimatorCommands.Disabling
        );
        system.OptionalHintDisablerPreference = Tell(
            EnablableType.OptionalHint,
            AnimatorCommands.Disabling
        );
    }

    /// <summary>Beside a button in the lower right corner.</summary>
    public static void Add(SceneObject panel, Vector2 button)
    {
        // Measured from the lower right corner: a button at (-80, 80) puts the middle of the hand
        // at (-178, 138). Neither the hand nor its picture takes touches, so they don't cover the
        // button.
        var hand = Controls.Element(
            panel,
            "HintHand",
            new(new(1, 0), button + new Vector2(-98, 58), new(88, 99), pivot: new(.5f))
        );
        hand.Transform.LocalEulerAngles = new(0, 0, -121);
        hand.Add(new CanvasGroup { BlocksRaycasts = false });
        // The picture is a child so that the clips can scale it by name while the hand keeps its
        // place and its turn.
        var picture = Controls.Element(hand, "Picture", RectTransform.Filling());
        picture.Add(new Image { Artwork = Drawings.Get("hand"), RaycastTarget = false });
        hand.Add(new Animator { Controller = Tapping });
        hand.Add(
            new EnablableComponent
            {
                Preference = new() { Types = [new(0, EnablableType.OptionalHint)] },
            }
        );
        hand.Add<EntityBehaviour>();
    }

    /// <summary>
    /// Wraps a single command for a single type in the layers that the system expects. Without a
    /// delay, the default range is passed on.
    /// </summary>
    private static HintPreference Tell(
        EnablableType type,
        AnimatorCommands command,
        Game.Foundation.Values.RangedFloat delay = default
    ) =>
        new()
        {
            Hint = new()
            {
                EnablerPreference = new(new() { Enablables = [new(type, command, delay)] }),
            },
        };

    private static AnimatorController MakeController()
    {
        var controller = new AnimatorController("Hint hand");
        var layer = controller.Layer("Base Layer");
        // Both keys are at 0, so the hand is gone at once and doesn't shrink away.
        layer.State(
            "Disabling",
            new Clip("Hide", .2f).Scale("Picture", (0, 0, 0, 1), (.2f, 0, 0, 1))
        );
        var appearing = layer.State(
            "Hinting",
            new Clip("Appear", .3f).Scale(
                "Picture",
                (0, 0, 0, 1),
                (.2f, 1.15f, 1.15f, 1),
                (.3f, 1, 1, 1)
            )
        );
        // The tap is over at .45 and the hand then rests until 1.4, which leaves nearly a second
        // between taps.
        var tapping = layer.State(
            "Tapping",
            new Clip("Tap", 1.4f, loops: true).Scale(
                "Picture",
                (0, 1, 1, 1),
                (.25f, .88f, .88f, 1),
                (.45f, 1, 1, 1),
                (1.4f, 1, 1, 1)
            )
        );
        appearing.To(tapping).After(1);
        return controller;
    }
}
