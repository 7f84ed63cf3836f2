/*
 * Gives the oven its sounds, built from short waves instead of recordings. Register hands them to
 * the SoundEvents under fixed paths, mostly as methods that make the wave, with the private
 * methods below and ToolNoises as their recipes. MakeAmbience builds an object that names one of
 * those loops, so it depends on Register having run for the sound to be found. Times inside the
 * recipes are seconds from the start of the wave.
 */
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Presentation.Sound;
using static Saucepan.Content.Sounds.HeatNoises;

namespace Saucepan.Content.Roasting;

internal static class OvenSounds
{
    /// <summary>
    /// Register and MakeAmbience meet in this path, so both must go on using the constant.
    /// </summary>
    private const string Ambience = "oven/ambience";

    public static void Register(SoundEvents sounds)
    {
        sounds.Effect("oven/open", Opening, .03f);
        sounds.Effect("oven/close", Closing, .03f);
        sounds.Effect(
            "oven/button",
            () => Noises.Knock(440).Add(Drums.Spoons(2), .05, .5f).Soft(),
            .02f
        );
        sounds.Effect("oven/endBell", Bell);
        sounds.Loop("oven/start", Ticking, Master.Bed - 6);
        sounds.Loop(Ambience, () => Gas(2.7, 71, 170), Master.Bed - 14);
        // Both names come from OvenAudioSystem, so the sound keeps matching the game code when
        // they change there.
        Layered(
            sounds,
            OvenAudioSystem.OvenAudioEventName,
            OvenAudioSystem.OvenAudioParameterName,
            Master.Bed - 4,
            Hum,
            secondFrom: 2
        );

        // The .42 is the second at which the tool lands. OvenTools delays the slide by .15 and
        // RoastingTool starts the wobble .26 after that, at .41, so the clank meets the wobble.
        // Change one of them and this must follow.
        sounds.Effect("oven/tools/change/Plate", () => ToolNoises.Plate(.42), .04f);
        sounds.Effect("oven/tools/change/Grill", () => ToolNoises.Grill(.42), .04f);
        sounds.Effect("oven/tools/change/Skewer", () => ToolNoises.Skewer(.42), .04f);
        sounds.Effect(
            "oven/tools/change/None",
            () => Noises.Swish(.25f, 1500, 500),
            .04f,
            Master.Aside - 4
        );
        sounds.Effect("oven/ingredientsPlacement/Plate", () => Thud(170), .12f, Master.Effect - 2);
        sounds.Effect(
            "oven/ingredientsPlacement/Grill",
            ToolNoises.OntoWires,
            .12f,
            Master.Effect - 2
        );
        sounds.Effect(
            "oven/ingredientsPlacement/Skewer",
            ToolNoises.Piercing,
            .12f,
            Master.Effect - 2
        );
        sounds.Effect(
            "oven/ingredientsPlacement/Inventory",
            ToolNoises.Lifting,
            .15f,
            Master.Bed - 2
        );
    }

    /// <summary>The air in the oven, which is heard for as long as this object exists.</summary>
    public static SceneObject MakeAmbience()
    {
        var ambience = new SceneObject("OvenAmbience");
        ambience.Add(new LoopingSoundComponent { EventName = Ambience });
        return ambience;
    }

    /// <summary>The latch, the spring, and the door's weight on its hinges.</summary>
    private static Wave Opening() =>
        new Wave(.9)
            .Add(Noises.Knock(330), 0, .6f)
            .Add(Noises.Swish(.28f, 260, 800), .02, .8f)
            .Add(Noises.Knock(115), .26)
            .Add(Metal(190), .26, .3f)
            .Soft();

    /// <summary>
    /// The swish comes first here, and the heavy blow waits until .25, when the swish of .24 is
    /// over. The lighter knock at .33 is the latch falling in last.
    /// </summary>
    private static Wave Closing() =>
        new Wave(.9)
            .Add(Noises.Swish(.24f, 800, 240), 0, .6f)
            .Add(
                Wave.Struck(.5, new(82, .09f), new(131, .06f, .7f), new(247, .03f, .4f)).Soft(),
                .25
            )
            .Add(Noises.Knock(210), .25, .6f)
            .Add(Noises.Knock(360), .33, .25f)
            .Soft();

    /// <summary>Two partials close together make it waver like a real one.</summary>
    private static Wave Bell() =>
        Wave.Struck(
                2.6,
                new(1047, .7f),
                new(1050, .6f, .5f),
                new(523, .4f, .25f),
                new(2094, .3f, .25f),
                new(2890, .1f, .1f)
            )
            .Soft(.002f, .5f);

    private static Wave Ticking()
    {
        // Four ticks start at .02, .27, .52 and .77, so the next round's first, at 1.02, keeps the
        // beat. An even number of ticks also keeps high and low alternating across the seam.
        var clock = new Wave(1.0);
        for (var i = 0; i < 4; i++)
            clock.AddRound(
                Noises.Knock(i % 2 == 0 ? 980 : 760).Shape(Strokes.Fade(.02f, .001f)),
                .02 + i * .25
            );
        return clock;
    }

    /// <summary>Each level adds a higher note of one chord, and more of the fan. Whole periods, so the loop has no seam.</summary>
    private static Wave Hum(int level)
    {
        // Levels 0, 1 and 2 give 110, 165 and 220 hertz, which is 220, 330 and 440 whole periods
        // in two seconds. A step that isn't a multiple of half a hertz would click at the seam.
        var pitch = MathF.Tau * (110 + 55 * level);
        return Gas(2, 72 + level, 380 + 420 * level)
            .Full()
            .Times(.6f)
            .Add(Wave.Of(2, t => MathF.Sin(pitch * t) + .4f * MathF.Sin(2 * pitch * t)), 0, .25f);
    }
}
