using Saucepan.Engine.Animation;
using Saucepan.Game.Presentation.Animation.Actions;
using Saucepan.Game.Presentation.Animation.Handlers;

namespace Saucepan.Content.Ui;

/// <summary>How buttons beckon, and how they ask whether a tap was meant.</summary>
internal static class ButtonMovements
{
    public static readonly AnimatorController Controller = Make();

    /// <summary>The chosen one of several stands a little higher than the others.</summary>
    public static readonly AnimatorController Raising = MakeRaising();

    private static AnimatorController MakeRaising()
    {
        var tool = new AnimatorController("Tool");
        var isOn = tool.Bool("IsOn");
        var layer = tool.Layer("Base Layer");
        var low = layer.State("Low", new Clip("Low", 1).Scale("", (0, .88f, .88f, 1)));
        var high = layer.State(
            "High",
            new Clip("High", 1).Scale("", (0, 1.08f, 1.08f, 1)).Move("", (0, 0, 14, 0))
        );
        low.To(high, isOn.IsOn);
        high.To(low, isOn.IsOff);
        return tool;
    }

    private static AnimatorController Make()
    {
        var button = new AnimatorController("Button");
        var isHinting = button.Bool("IsHinting");
        var isConfirming = button.Bool("IsConfirming");

        var hints = button.Layer("Hint");
        var calm = hints.State("Calm");
        var hinting = hints.State("Hinting", Beckon());
        calm.To(hinting, isHinting.IsOn);
        hinting.To(calm);
        // Back at once, so that the next tap elsewhere makes it beckon again.
        hinting.Watch(
            new OnStateEnterHandler
            {
                Actions = [new SetBoolParameter { ParameterName = "IsHinting" }],
            }
        );

        var confirms = button.Layer("Confirm");
        var unasked = confirms.State("Unasked", new Clip("Unasked", 1).Scale("Sure", (0, 0, 0, 1)));
        var confirming = confirms.State("Confirming", Ask());
        unasked.To(confirming, isConfirming.IsOn).Blending(0);
        confirming.To(unasked, isConfirming.IsOff);
        return button;
    }

    /// <summary>A hop and a wiggle.</summary>
    private static Clip Beckon() =>
        new Clip("Beckon", 0.9f)
            .Scale("", (0, 1, 1, 1), (.15f, 1.1f, .92f, 1), (.35f, .96f, 1.1f, 1), (.9f, 1, 1, 1))
            .Turn(
                "",
                (0, 0, 0, 0),
                (.3f, 0, 0, 9),
                (.5f, 0, 0, -7),
                (.7f, 0, 0, 4),
                (.9f, 0, 0, 0)
            );

    /// <summary>The tick is there, and breathes until it gets its answer. It stands aside, where a double click misses it.</summary>
    private static Clip Ask() =>
        new Clip("Ask", 0.8f, loops: true)
            .Move("", (0, ScreenPlan.Spacing, 0, 0))
            .Scale("Sure", (0, 1, 1, 1))
            .Scale("", (0, 1, 1, 1), (.4f, 1.08f, 1.08f, 1), (.8f, 1, 1, 1));
}
