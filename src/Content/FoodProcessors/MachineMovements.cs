/*
 * Builds the animator controllers of the blender, the juicer and the stand that carries the
 * juicer. MakeMachine lays down what both machines share, which is the lid's four states, the
 * motor's shudder and the buttons, and MakeBlender and MakeJuicer then add parameters and layers
 * of their own. Most poses are functions of the clip's share and of parameters such as Speed, so
 * they follow the motor without separate clips for each strength. Parts are found by name, so the
 * names here must match those of the models.
 */
using Saucepan.Content.Animators;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Animation;

namespace Saucepan.Content.FoodProcessors;

/// <summary>The animators of the blender and the juicer.</summary>
internal static class MachineMovements
{
    /// <summary>How fast the motor is seen to turn, from 0 to 1. <see cref="MachineLook"/> sets it.</summary>
    public const string Speed = "Speed";

    /// <summary>
    /// The object whose height stands for the blend's level. It is moved between 0 and 1, so its
    /// height is a share and not a length in the jar.
    /// </summary>
    public const string LevelMark = "LevelMark";

    /// <summary>
    /// Each name both declares a parameter and reads it in a pose, so the two uses can't drift
    /// apart.
    /// </summary>
    private const string Power = "Power",
        Percentage = "ProcessedPercentage",
        IsSmoothie = "IsSmoothie";

    /// <summary>
    /// The order counts: entry i is the button that is pressed at Power i + 1.
    /// </summary>
    private static readonly string[] Buttons = ["Button1", "Button2", "Button3"];

    public static readonly AnimatorController Blender = MakeBlender();
    public static readonly AnimatorController Juicer = MakeJuicer();

    /// <summary>For "IsOn" the juicer drops onto the island, and otherwise it hops away.</summary>
    public static readonly AnimatorController JuicerStand = MakeJuicerStand();

    /// <summary>
    /// In the Liquid layer the greater of the clip's share and ProcessedPercentage wins: a share of
    /// .3 with a parameter of .5 puts the mark at .5. Its speed of 0 keeps the clip from running on
    /// by itself and filling the jar.
    /// </summary>
    private static AnimatorController MakeBlender()
    {
        // Open, the lid leans against the motor's left side.
        var blender = MakeMachine(
            "Blender",
            1,
            static (p, away) =>
            {
                // The slide to the side spans 0 to .65 of the way and the drop .35 to 1, with a
                // small hop at first, so the lid is well aside before it sinks.
                p.Move(
                    "Lid",
                    -.228f * Rhythm.Rise(away, 0, .65f),
                    .04f * Rhythm.Bump(away, 0, .6f) - .272f * Rhythm.Rise(away, .35f, 1),
                    -.03f * away
                );
                p.Turn("Lid", 0, 42 * away, 72 * Rhythm.Rise(away, .15f, 1));
            }
        );
        blender.Bool("IsOn");
        blender.Bool(IsSmoothie);
        // Read as a number the switch is 0 or 1, so the dress is either shrunk to nothing or at
        // full size.
        blender
            .Layer("Dress")
            .State(
                "Dress",
                new Clip("Dress", 1).Pose(static p =>
                    p.Scale("SmoothieDress", p[IsSmoothie], p[IsSmoothie], p[IsSmoothie])
                )
            );
        // The rules set the clip's time; a run with toys only has the parameter.
        blender
            .Layer("Liquid")
            .State(
                "LiquidHeight",
                new Clip("LiquidHeight", 1).Pose(static p =>
                    p.Move(LevelMark, 0, Shape.Share(MathF.Max(p.Share, p[Percentage])), 0)
                )
            )
            .Speed = 0;
        return blender;
    }

    private static AnimatorController MakeJuicer()
    {
        // Open, the press is folded back.
        var juicer = MakeMachine(
            "Juicer",
            .4f,
            static (p, away) =>
            {
                p.Move(
                    "Lid",
                    0,
                    .09f * Rhythm.Rise(away, 0, .8f),
                    -.14f * Rhythm.Rise(away, .1f, 1)
                );
                p.Turn("Lid", -100 * away, 0, 0);
            }
        );
        juicer.Bool("IsEmptying");
        // Adds to the lid's own pose, so the press works from wherever the lid is. JuicerLook asks
        // for a Speed of .55, which holds the press about .02 lower and dips it to about .06; at
        // Speed 0 the whole term vanishes.
        juicer
            .Layer("Press", adds: true)
            .State(
                "Pressing",
                new Clip("Pressing", .7f, loops: true).Pose(static p =>
                    p.Move("Lid", 0, -p[Speed] * (.035f + .075f * Rhythm.Bump(p.Share, 0, 1)), 0)
                )
            );
        return juicer;
    }

    /// <param name="poseLid">From closed (0) to open (1).</param>
    private static AnimatorController MakeMachine(
        string name,
        float shudder,
        Action<Poser, float> poseLid
    )
    {
        var machine = new AnimatorController(name);
        machine.Float(Power);
        machine.Float(Percentage);
        machine.Float(Speed);
        AddLid(machine, poseLid);
        // This layer has to add, because Shudder moves the lid as well and would otherwise
        // override its swing. Scaling by Speed lets the shudder grow and fade as the motor winds
        // up and down.
        machine
            .Layer("Motor", adds: true)
            .State(
                "Shuddering",
                new Clip("Shuddering", 6, loops: true).Pose(p => Shudder(p, shudder * p[Speed]))
            );
        machine.Layer("Buttons").State("Buttons", new Clip("Buttons", 1).Pose(PressButtons));
        return machine;
    }

    /// <summary>
    /// Closed and Open are still poses, and the two swings between them take .33 s. Only the still
    /// states test IsOpen, so a change in the middle of a swing waits until that swing has ended.
    /// </summary>
    private static void AddLid(AnimatorController machine, Action<Poser, float> pose)
    {
        const float seconds = .33f;
        var isOpen = machine.Bool("IsOpen");
        var layer = machine.Layer("Base Layer");
        var closed = layer.State("Closed", Swing("Closed", 0, 0));
        var opening = layer.State(
            "Opening",
            Swing("Opening", 0, 1).Event(0, LidSounds.Play, "blender/lid/open")
        );
        var open = layer.State("Open", Swing("Open", 1, 1));
        // The sound is set off .28 s into the swing, just before the lid lands.
        var closing = layer.State(
            "Closing",
            Swing("Closing", 1, 0).Event(seconds - .05f, LidSounds.Play, "blender/lid/close")
        );
        // No blending is needed, since each state begins in the pose in which the one before it
        // ends.
        closed.To(opening, isOpen.IsOn).Blending(0);
        opening.To(open).Blending(0);
        open.To(closing, isOpen.IsOff).Blending(0);
        closing.To(closed).Blending(0);

        Clip Swing(string name, float from, float to) =>
            new Clip(name, seconds).Pose(p => pose(p, float.Lerp(from, to, p.Share)));
    }

    /// <summary>A quick tremble, and under it a slow creep across the worktop.</summary>
    private static void Shudder(Poser p, float strength)
    {
        // The counts are whole swings over the six seconds of the clip, so its end meets its start
        // when it loops. 67 of them make about eleven a second.
        var tremble = strength * Rhythm.Swing(p.Share, 67);
        // The absolute value lets the tremble only lift the machine, never push it into the
        // worktop.
        p.Move(
            "Machine",
            .0016f * tremble + .009f * strength * Rhythm.Swing(p.Share, 2),
            .0012f * MathF.Abs(tremble),
            .006f * strength * Rhythm.Swing(p.Share, 1)
        );
        p.Turn(
            "Machine",
            0,
            5 * strength * Rhythm.Swing(p.Share, 3, .2f),
            .6f * strength * Rhythm.Swing(p.Share, 53)
        );
        // A count of its own keeps the lid's rattle out of step with the machine.
        p.Move("Lid", 0, .004f * strength * MathF.Abs(Rhythm.Swing(p.Share, 41)), 0);
    }

    private static void PressButtons(Poser p)
    {
        // Power 2 halves the depth of Button2 and leaves the others whole; Power 0 matches none,
        // so all stand out.
        for (var i = 0; i < Buttons.Length; i++)
            p.Scale(Buttons[i], 1, 1, p[Power] == i + 1 ? .5f : 1);
    }

    private static AnimatorController MakeJuicerStand()
    {
        var stand = new AnimatorController("JuicerStand");
        // Starts as true, or Coming would at once give way to Going.
        var isOn = stand.Bool("IsOn", initial: true);
        var layer = stand.Layer("Base Layer");
        var coming = layer.State(
            "Coming",
            new Clip("Coming", .55f).Move(
                "Juicer",
                (0, -.9f, .2f, 0),
                (.35f, -.03f, .05f, 0),
                (.45f, 0, 0, 0),
                (.55f, 0, 0, 0)
            )
        );
        // At .45 s this fits within the DisableDelay of .5 s that Juicer gives the stand; a longer
        // clip needs a longer delay.
        var going = layer.State(
            "Going",
            new Clip("Going", .45f).Move(
                "Juicer",
                (0, 0, 0, 0),
                (.15f, -.05f, .05f, 0),
                (.45f, -.9f, .2f, 0)
            )
        );
        // Each clip ends where the other begins, so the hard cut isn't seen once a clip has played
        // out.
        coming.To(going, isOn.IsOff).Blending(0);
        going.To(coming, isOn.IsOn).Blending(0);
        return stand;
    }
}
