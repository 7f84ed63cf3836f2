/*
 * Registers the barbecue's sounds by name, each with a function that makes its wave. Register
 * covers the fire, lever, skewer and food directly, and calls Tool for the plate, grill and
 * skewer, which need the same set of names with different waves. Sounds that depend on the heat
 * are layered over the fire's level, and their makers get that level as an argument.
 */
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Heat.Barbecue;
using static Saucepan.Content.Sounds.HeatNoises;

namespace Saucepan.Content.Roasting;

internal static class BarbecueSounds
{
    /// <summary>
    /// Shared, so that the three tools land at the same time in their sounds.
    /// </summary>
    private const double Landing = .28;

    public static void Register(SoundEvents sounds)
    {
        Layered(sounds, "grill/fire", BarbecueAudioSystem.FireLevel, Master.Bed - 4, Fire);
        sounds.Effect("grill/leveler", Ratchet, .03f, Master.Effect - 2);
        sounds.Effect("grill/skewerRoll", Squeak, .08f, Master.Aside);
        sounds.Effect("grill/skewerDripping", Drip, .2f, Master.Aside - 3);
        sounds.Effect("grill/ingredientsOut", ToolNoises.Lifting, .15f, Master.Bed - 2);
        Tool(
            sounds,
            "Plate",
            () => ToolNoises.Plate(Landing),
            () => Thud(150),
            level => Frying(level, 80)
        );
        Tool(
            sounds,
            "Grill",
            () => ToolNoises.Grill(Landing),
            ToolNoises.OntoWires,
            level => Frying(level, 84).LowPass(5200)
        );
        Tool(
            sounds,
            "Skewer",
            () => ToolNoises.Skewer(Landing),
            ToolNoises.Piercing,
            level => Frying(level, 88).LowPass(3000)
        );
    }

    /// <summary>
    /// The name ends four sound paths: changing to the tool, food put on it cold or hot, and food
    /// frying on it.
    /// </summary>
    private static void Tool(
        SoundEvents sounds,
        string name,
        Func<Wave> change,
        Func<Wave> touch,
        Func<int, Wave> sizzle
    )
    {
        sounds.Effect($"grill/tools/change/{name}", change, .04f);
        sounds.Effect($"grill/ingredientsPlacement/Cold/{name}", touch, .12f, Master.Effect - 2);
        // Hot food gives a hiss with the tool's own touch under it at half strength.
        sounds.Effect(
            $"grill/ingredientsPlacement/Hot/{name}",
            () => Hiss(9)().Add(touch(), 0, .5f),
            .08f
        );
        Layered(
            sounds,
            $"grill/ingredientsGrill/{name}",
            BarbecueAudioSystem.FireLevel,
            Master.Bed - 5,
            sizzle
        );
    }

    /// <summary>A low roar, and coals that crack.</summary>
    private static Wave Fire(int level)
    {
        var fire = Gas(Seconds(level), 90 + level, 260 + 240 * level).Full().Times(.5f);
        // The seed is fixed by the level, so a level crackles alike each time. One more draw in
        // the loop would shift the cracks that follow.
        var random = new Random(90 + level);
        // Level 1 has 26 cracks and level 3 has 50. Multiplying two random numbers makes loud ones
        // rare: the strength averages .3 and stays below .75.
        for (var i = 0; i < 14 + 12 * level; i++)
            fire.AddRound(
                Wave.Struck(
                    .04,
                    new Mode(700 + 2200 * random.NextSingle(), .002f + .003f * random.NextSingle())
                ),
                random.NextDouble() * fire.Seconds,
                .15f + .6f * random.NextSingle() * random.NextSingle()
            );
        return fire;
    }

    /// <summary>As long as the lever's longest way; the rules stop it when the lever arrives.</summary>
    private static Wave Ratchet()
    {
        var teeth = new Wave(1.1);
        // Two pitches take turns, like a click and its answer. The last tooth starts at 15 * .062
        // = .93 s and ends at .99, inside the wave.
        for (var i = 0; i < 16; i++)
            teeth.Add(
                Wave.Struck(.06, new(i % 2 == 0 ? 1150 : 980, .006f), new(420, .01f, .7f)),
                i * .062
            );
        return teeth.Soft();
    }

    /// <summary>
    /// The loudness touches zero at about .24 and .48 s, which makes two squeaks: the pitch mostly
    /// climbs in the first and falls in the second.
    /// </summary>
    private static Wave Squeak() =>
        Wave.Tone(
                .48,
                t => 820 + 330 * MathF.Sin(t * 7) + 25 * MathF.Sin(t * 170),
                t => MathF.Abs(MathF.Sin(t * 13.1f))
            )
            .Shape(t => .7f + .3f * MathF.Sin(t * 420))
            .Soft(.02f, .05f);

    /// <summary>
    /// A soft plop, then a fading sizzle from .02 s; that ends at .37, within the wave's .4.
    /// </summary>
    private static Wave Drip() =>
        new Wave(.4)
            .Add(Liquids.Bubble(4, .4f), 0, .5f)
            .Add(
                Wave.Noise(.35, 3).HighPass(2500).LowPass(7000).Shape(Strokes.Fade(.08f, .01f)),
                .02
            )
            .Soft();
}
