using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Content.FridgeContents;

/// <summary>How food in the fridge is lifted, hops back and pops up anew.</summary>
internal static class SlotMovements
{
    /// <summary>The name of the object with the food's mesh.</summary>
    public const string Food = "Mesh";

    public static readonly AnimatorController Slot = MakeSlot();

    public static readonly AnimatorController Carried = MakeCarried();

    private static AnimatorController MakeSlot()
    {
        var slot = new AnimatorController("FridgeSlot");
        var (hasAdded, drag) = (slot.Bool("HasAdded"), slot.Bool("Drag"));
        var (back, spawn) = (slot.Bool("Back"), slot.Bool("Spawn"));
        var layer = slot.Layer("Base Layer");
        var absent = layer.State("Absent", Sized(0).Event(0, SlotClipListener.Hide));
        var resting = layer.State("Resting", Sized(1).Event(0, SlotClipListener.Show));
        var taken = layer.State("Taken", Sized(0));
        var hopping = layer.State(
            "HoppingBack",
            new Clip("HopBack", .46f)
                .Move("", (0, 0, 0, 0), (.08f, 0, 0, 0), (.2f, 0, .03f, 0), (.32f, 0, 0, 0))
                .Scale(
                    "",
                    (0, 1, 1, 1),
                    (.07f, 1.18f, .78f, 1.18f),
                    (.2f, .94f, 1.08f, .94f),
                    (.34f, 1.08f, .9f, 1.08f),
                    (.46f, 1, 1, 1)
                )
        );
        var spawning = layer.State(
            "Spawning",
            new Clip("Spawn", .5f)
                .Scale(
                    "",
                    (0, 0, 0, 0),
                    (.1f, 0, 0, 0),
                    (.27f, 1, 1.22f, 1),
                    (.38f, 1.08f, .9f, 1.08f),
                    (.5f, 1, 1, 1)
                )
                .Event(0, SlotClipListener.Spawned)
        );
        absent.To(resting, hasAdded.IsOn).Blending(0);
        foreach (var state in new[] { resting, hopping, spawning })
        {
            state.To(absent, hasAdded.IsOff).Blending(0);
            state.To(taken, drag.IsOn).Blending(0);
        }
        foreach (var state in new[] { resting, hopping, taken })
            state.To(spawning, drag.IsOff, spawn.IsOn).Blending(0);
        taken.To(hopping, drag.IsOff, back.IsOn).Blending(0);
        hopping.To(resting).Blending(0);
        spawning.To(resting).Blending(0);
        return slot;

        static Clip Sized(float size) => new Clip("Still", 1).Scale("", (0, size, size, size));
    }

    /// <summary>It is carried much nearer to the camera than it stood, so it starts smaller to look the same.</summary>
    private static AnimatorController MakeCarried()
    {
        var carried = new AnimatorController("CarriedFood");
        carried
            .Layer("Base Layer")
            .State(
                "Lifted",
                new Clip("Lift", .4f)
                    .Scale(Food, (0, .7f, .7f, .7f), (.16f, 1, 1, 1), (.4f, .9f, .9f, .9f))
                    .Turn(Food, (0, 0, 0, 0), (.14f, 0, 0, 12), (.28f, 0, 0, -5), (.4f, 0, 0, 0))
            );
        return carried;
    }
}

/// <summary>What a slot's clips do besides moving it.</summary>
internal sealed class SlotClipListener : Component, IClipListener
{
    public const string Show = nameof(Show),
        Hide = nameof(Hide),
        Spawned = nameof(Spawned);

    /// <summary>What is seen and touched. The slot itself stays active, or its layout would lose it.</summary>
    public SceneObject[] Parts { get; init; } = [];

    void IClipListener.OnClipEvent(ClipEvent called)
    {
        // Ready for the next tap, which only sets it.
        if (called.Function == Spawned)
            Get<Animator>()!.SetBool(AnimatorParameters.Spawn, false);
        else
            foreach (var part in Parts)
                part.SetActive(called.Function == Show);
    }
}
