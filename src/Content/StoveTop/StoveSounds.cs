/*
 * Registers the sounds of stove, cookware and pasta or curry packages under their event names and
 * synthesizes the waves for them. Register hands over functions rather than finished waves.
 * Cooking adds the same set of four sounds for each heat type, with loops that depend on the heat
 * level, while the private wave methods mix the noises several of them share. The ambience object
 * starts and stops the kitchen's hum by posting the event registered here under Strength.
 */
using Saucepan.Content.Recipes.Pasta;
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Content.StoveTop.Water;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using static Saucepan.Content.Sounds.HeatNoises;

namespace Saucepan.Content.StoveTop;

/// <summary>
/// In Wave.Add the second argument is the start in seconds and the third the strength: Swap lets
/// its clang in at .52 with .6.
/// </summary>
internal static class StoveSounds
{
    /// <summary>
    /// Used in two roles: as the name of the hum's event, and as what every layered cooking loop is
    /// tied to. Changing it in one place only would part them.
    /// </summary>
    private const string Strength = StoveAudioSystem.StoveAudio;

    public static void Register(SoundEvents sounds)
    {
        sounds.Effect("stove/button", Knob, spread: .04f);
        sounds.Effect("stove/swap", Swap, spread: .05f);
        sounds.Effect("stove/lid", () => Noises.Knock(310).Add(Noises.Knock(460), .05, .4f), .06f);
        sounds.Effect(
            "stove/toss",
            () => new Wave(.6).Add(Metal(330), 0, .25f).Add(Noises.Swish(.35f, 500, 2400), .03),
            .06f
        );
        sounds.Effect(
            "stove/ingredientsOut",
            () => Noises.Swish(.13f, 700, 2200, 3),
            .15f,
            Master.Bed - 2
        );
        // Added directly and not as an Effect, since it loops and needs a release to fade out when
        // stopped.
        sounds.Add(
            new("stove/burning", () => Master.Mono(Gas(2.3, 1, 420), Master.Bed - 8, isLong: true))
            {
                Loops = true,
                Release = .2f,
            }
        );
        // The hum of the kitchen, under which the gas roars more with each level.
        Layered(
            sounds,
            Strength,
            Strength,
            Master.Bed - 14,
            level => Gas(2.9 + .4 * level, 5 + level, 150 + 330 * level)
        );

        // Hiss(1) is itself a function that makes a wave, so it is passed as it is, while Thud
        // returns the wave and needs a lambda.
        Cooking(sounds, HeatType.Fry, level => Frying(level, 10), Hiss(1), () => Thud(190));
        Cooking(
            sounds,
            HeatType.Grill,
            level => Frying(level, 20).LowPass(5200),
            Hiss(2),
            () => Thud(140)
        );
        // The second value grows with the level from .12 at 0 through .56 at 1 to 1 at 2, which
        // makes the boil livelier.
        Cooking(
            sounds,
            HeatType.Boil,
            level => Liquids.Boil(Seconds(level), .12f + .44f * level, 30 + level),
            () => Plop(1).Add(Hiss(3)(), 0, .25f),
            () => Plop(1)
        );
        Cooking(
            sounds,
            HeatType.Steam,
            Steaming,
            () => Hiss(4)().LowPass(2600).Add(Noises.Knock(260), 0, .3f),
            () => Noises.Knock(260)
        );
        Cooking(
            sounds,
            HeatType.Deepfry,
            level => DeepFrying(level, 50, .1f),
            () => Hiss(5)().Add(Plop(1.3f), 0, .5f),
            () => Plop(1.3f)
        );
        // Differs from Deepfry mainly in the thickness, .45 instead of .1, and in a larger plop.
        Cooking(
            sounds,
            HeatType.DeepfryPot,
            level => DeepFrying(level, 60, .45f),
            () => Hiss(6)().Add(Plop(1.5f), 0, .5f),
            () => Plop(1.5f)
        );

        sounds.Effect(
            "stove/pasta/drop",
            () => Plop(.55f).Add(Liquids.Bubble(3), .09, .4f),
            .2f,
            Master.Aside
        );
        sounds.Effect("stove/pasta/drain", () => Swell(Liquids.Pour(1.3, .1f, 7)), .05f);
        sounds.Effect(
            WaterLook.Gush,
            () => Swell(Liquids.Pour(1.8, 0, 9).Add(Hiss(7)(), .25, .3f)),
            .04f
        );
        sounds.Effect(
            PastaPackage.Rattle,
            () => Rattle(1700, 5).Shape(Strokes.Fade(.08f, .004f)),
            .15f,
            Master.Aside + 2
        );
        sounds.Effect("stove/pasta/pickNone", () => Rattle(1400, 1), .08f);
        sounds.Effect(
            "stove/pasta/pickPaper",
            () => Rattle(800, 2).Add(Noises.Knock(230), 0, .5f),
            .08f
        );
        sounds.Effect(
            "stove/pasta/pickPlastic",
            () => Rattle(3000, 3).Add(Noises.Swish(.25f, 5000, 3000), 0, .5f),
            .08f
        );
        sounds.Effect(
            "stove/curry/pick",
            () => Rattle(2400, 4).Times(.4f).Add(Liquids.Bubble(14), .04),
            .08f
        );
        // The sine flutters the swish about 83 times a second (520 / 2π), between .2 and 1 of its
        // strength.
        sounds.Effect(
            "stove/curry/open",
            () => Noises.Swish(.3f, 1800, 6000, 5).Shape(t => .6f + .4f * MathF.Sin(t * 520)),
            .05f
        );
        sounds.Effect("stove/curry/apply", () => Swell(Liquids.Pour(1.1, .95f, 8)), .08f);
    }

    /// <summary>The ambience object: it hums for as long as it exists.</summary>
    public static SceneObject MakeAmbience()
    {
        var ambience = new SceneObject("StoveAmbience");
        ambience.Add<Ambience>();
        return ambience;
    }

    /// <summary>
    /// Registers four sounds for one heat type: the loop by level, food dropped in while hot or
    /// cold, and the cookware being moved. Their names all end in type.AsString(), so a change
    /// there renames all four.
    /// </summary>
    private static void Cooking(
        SoundEvents sounds,
        HeatType type,
        Func<int, Wave> loop,
        Func<Wave> hot,
        Func<Wave> cold
    )
    {
        var name = type.AsString();
        Layered(sounds, $"stove/{name}", Strength, Master.Bed - 3, loop);
        sounds.Effect($"stove/dropHot/{name}", hot, .08f);
        sounds.Effect($"stove/dropCold/{name}", cold, .12f, Master.Effect - 2);
        // Made from the loop at level 2 whatever the knob says, laid into a wave of .7 seconds.
        sounds.Effect(
            $"stove/move/{name}",
            () => Swell(new Wave(.7).Add(loop(2))),
            .1f,
            Master.Aside + 2
        );
    }

    /// <summary>
    /// The pouring gets louder with the level, .8 at 1 and 1.1 at 2, and the frying noise is laid
    /// over it at .6.
    /// </summary>
    private static Wave DeepFrying(int level, int seed, float thickness) =>
        Liquids
            .Pour(Seconds(level), thickness, seed + level)
            .Full()
            .Times(.5f + .3f * level)
            .Add(Frying(level, seed), 0, .6f);

    private static Wave Steaming(int level)
    {
        var seconds = Seconds(level);
        // A whole number of puffs fits the loop, 6 at level 1 and 10 at level 2, so the swell ends
        // where it began and the seam is not heard.
        var puffs = MathF.Tau * (2 + 4 * level) / (float)seconds;
        // Makes .5 seconds more noise than the loop lasts, the same length that is given to Loop.
        // A higher level also lets more treble through and deepens the swell, from .3 ± .12 at
        // level 1 to .3 ± .18 at level 2.
        var steam = Wave.Noise(seconds + .5, 40 + level)
            .HighPass(900)
            .LowPass(2200 + 1100 * level)
            .Loop(.5)
            .Shape(t => .3f + .06f * (1 + level) * MathF.Sin(t * puffs));
        return steam.Add(Liquids.Boil(seconds, .3f * level, 44 + level), 0, .2f);
    }

    /// <summary>
    /// The size scales both bubbles, the second of which follows .07 seconds later at half
    /// strength; the splash over them stays the same for every size.
    /// </summary>
    private static Wave Plop(float size) =>
        new Wave(.8)
            .Add(Liquids.Bubble(9 * size, .35f))
            .Add(Liquids.Bubble(5 * size, .3f), .07, .5f)
            .Add(Noises.Swish(.14f, 2600, 900), 0, .3f)
            .Soft();

    /// <summary>The knob snaps in, and the flame draws breath.</summary>
    private static Wave Knob() =>
        new Wave(.5)
            .Add(Drums.Spoons(1), 0, .6f)
            .Add(Noises.Knock(520), .04)
            .Add(Noises.Swish(.38f, 900, 250, 2), .06, 1.4f)
            .Soft();

    /// <summary>The clang comes as the new cookware lands.</summary>
    private static Wave Swap() =>
        new Wave(1.2)
            .Add(Noises.Swish(.4f, 400, 1500), 0, .8f)
            .Add(Metal(290), .52, .6f)
            .Add(Noises.Knock(150), .52, .7f)
            .Add(Metal(410), .6, .15f)
            .Soft();

    /// <summary>
    /// Ties the hum to the object's life: enabling fades it in, disabling stops it. The event must
    /// be registered by then.
    /// </summary>
    private sealed class Ambience : Component
    {
        protected override void OnEnable() => World.Sounds.Post(Strength, SoundAction.FadeIn);

        protected override void OnDisable() => World.Sounds.Post(Strength, SoundAction.Stop);
    }
}
