using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.Recipes;

/// <summary>
/// What a recipe item does on its second layer: it sleeps small and grey behind its lock, until the lock rattles, springs
/// open and jumps off in a shower of stars.
/// </summary>
internal static class LockMovements
{
    public const string Sparkles = "Sparkles";

    /// <summary>The state of an item that has just come. If it opens, then from here.</summary>
    public const string Waiting = "Waiting";

    private const float Asleep = .82f;

    // When the shackle springs, and when the lock has gone.
    private const float Springs = .75f;
    private const float Gone = 1.35f;

    public static readonly AnimatorController Controller = Make(ChoiceLook.AddLayer);

    /// <param name="addSelection">Adds the third layer, which shows that the item is selected.</param>
    public static AnimatorController Make(Action<AnimatorController> addSelection)
    {
        var controller = new AnimatorController("Recipe item");
        controller.Layer("Base Layer").State("Idle");
        var layer = controller.Layer("Lock");
        layer.State(Waiting, new Clip("Wait", 1).Scale("Goods", All(0, Asleep)));
        layer.State("Enabling", Close());
        var opening = layer.State("Disabling", Open());
        var open = layer.State(
            "Disabled",
            new Clip("Open", 1).Scale("Lock", Hidden(0)).Event(0, LockedUntilSeen.Opened)
        );
        opening.To(open).After(1);
        addSelection(controller);
        return controller;
    }

    /// <summary>Runs whenever the child comes back to it, so the lock is there from the beginning.</summary>
    private static Clip Close() =>
        new Clip("Close", .7f)
            .Event(0, nameof(DesaturationClipListener.ShowGrey), number: 1)
            .Scale("Goods", All(0, Asleep))
            .Scale("Lock", All(0, 1), All(.12f, 1.2f), All(.28f, .94f), All(.4f, 1))
            .Turn("Lock", (.1f, 0, 0, 0), (.22f, 0, 0, 12), (.38f, 0, 0, -8), (.6f, 0, 0, 0));

    private static Clip Open() =>
        new Clip("Unlock", 2)
            .Event(0, nameof(AnimationEvents.PlayAudio), "recipeItem/unlock")
            .Turn(
                "Lock",
                (0, 0, 0, 0),
                (.1f, 0, 0, 7),
                (.2f, 0, 0, -9),
                (.3f, 0, 0, 11),
                (.4f, 0, 0, -13),
                (.5f, 0, 0, 14),
                (.6f, 0, 0, -12),
                (Springs, 0, 0, 0),
                (.95f, 0, 0, -8),
                (Gone, -40, 0, 75)
            )
            .Turn("Shackle", (Springs, 0, 0, 0), (Springs + .08f, 0, 0, 44), (.95f, 0, 0, 34))
            .Move("Shackle", (Springs, 0, 0, 0), (Springs + .08f, 0, .012f, 0))
            .Move(
                "Lock",
                (Springs, 0, 0, 0),
                (Springs + .1f, 0, -.006f, 0),
                (1.08f, .02f, .055f, .03f),
                (Gone, .06f, -.01f, .07f)
            )
            .Scale("Lock", All(0, 1), All(Springs, 1), All(.85f, 1.15f), All(1.1f, 1), Hidden(Gone))
            .Event(Springs, nameof(AnimationEvents.PlayParticles), Sparkles)
            .Event(Springs + .1f, nameof(DesaturationClipListener.ShowGrey), number: 0)
            .Scale(
                "Goods",
                All(0, Asleep),
                All(Springs, Asleep * .94f),
                (1, 1.12f, 1.28f, 1.12f),
                (1.2f, 1.1f, .9f, 1.1f),
                (1.4f, .97f, 1.06f, .97f),
                All(1.6f, 1)
            )
            .Move("Goods", (Springs, 0, 0, 0), (1, 0, .045f, 0), (1.2f, 0, 0, 0));

    private static (float, float, float, float) All(float time, float size) =>
        (time, size, size, size);

    private static (float, float, float, float) Hidden(float time) => All(time, .001f);
}
