/*
 * Registers the synthesised sounds of the preparation board: sauce sliding in and out, dough being
 * worked, and food picked up, moved or applied. Each name goes with a function that mixes its
 * wave, and the local Add hands both to the sound events under one prefix. The mixes layer short
 * strokes at given starts and strengths; Slide and Squish supply the textures that more than one
 * event uses.
 */
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using static Saucepan.Content.Sounds.Synthesis.Strokes;

namespace Saucepan.Content.Recipes;

/// <summary>Boards, dough, lettuce, bread, pasta and the trays' food at the island.</summary>
internal static class PreparationSounds
{
    public static void Register(SoundEvents sounds)
    {
        // The knock starts at .36, just before the .42 second swish runs out, so the tray seems to
        // hit something as it arrives.
        Add(
            "slideIn/PizzaSauce",
            () => Slide(260, 900).Add(Noises.Knock(210), .36, .7f),
            Master.Aside + 2
        );
        Add("slideOut/PizzaSauce", () => Slide(900, 260), Master.Aside);
        // The bubble starts at once because the squish begins silent: it swells as a half sine and
        // peaks at .125 of its .25 seconds.
        Add("dough/grab", () => Squish(.25f, 420).Add(Liquids.Bubble(16, rise: .3f), 0, .7f));
        // A dozen in a second.
        Add("dough/roll", () => Squish(.16f, 560), Master.Bed, spread: .2f);
        Add(
            "pick/Lettuce",
            () =>
                new Wave(.5)
                    .Add(Noises.Cut(1, .6f), 0, .6f)
                    .Add(Noises.Swish(.25f, 2400, 4200).Full(), .02, .4f)
                    .Add(Instruments.Marimba(784, .2f), .04, .6f)
        );
        Add(
            "pick/Bread",
            () =>
                new Wave(.5)
                    .Add(Noises.Knock(170))
                    .Add(Squish(.14f, 1500), 0, .4f)
                    .Add(Instruments.Marimba(523, .2f), .04, .6f)
        );
        Add(
            "move/pasta",
            () =>
                Squish(.45f, 1100)
                    .Add(Liquids.Bubble(7), .08, .4f)
                    .Add(Liquids.Bubble(9), .24, .4f),
            Master.Aside
        );
        // The cut at .05 and the knock at .22 both start inside the .4 second swish, so they are
        // heard as one movement.
        Add(
            "move/salad",
            () =>
                new Wave(.5)
                    .Add(Noises.Swish(.4f, 1800, 3400).Full(), 0, .5f)
                    .Add(Noises.Cut(1, .6f), .05, .35f)
                    .Add(Noises.Knock(330), .22, .4f),
            Master.Aside,
            spread: .15f
        );
        Add(
            "pick/Inventory",
            () => new Wave(.2).Add(Liquids.Bubble(6.5f, rise: .4f)),
            Master.Aside,
            spread: .12f
        );
        Add(
            "apply/Inventory",
            () => new Wave(.25).Add(Noises.Knock(260)).Add(Squish(.07f, 1300), 0, .4f),
            Master.Aside + 1,
            spread: .18f
        );

        // "pick/Bread" is registered as "preparationBoard/pick/Bread". Soft comes after the whole
        // mix, so the layers keep their relation to each other.
        void Add(
            string name,
            Func<Wave> make,
            float loudness = Master.Effect,
            float spread = .05f
        ) => sounds.Effect($"preparationBoard/{name}", () => make().Soft(), spread, loudness);
    }

    /// <summary>
    /// Rising from 260 to 900 for the way in, falling for the way out. The wave outlasts its swish,
    /// which leaves room for a layer added near the end.
    /// </summary>
    private static Wave Slide(float from, float to) =>
        new Wave(.6).Add(Noises.Swish(.42f, from, to).Full(), 0, .6f);

    /// <summary>Something soft gives way.</summary>
    private static Wave Squish(float seconds, float brightness) =>
        Wave.Noise(seconds, 4)
            .LowPass(brightness)
            .HighPass(110)
            .Full()
            .Shape(t => float.SinPi(t / seconds) * (.7f + .3f * MathF.Sin(t * 110)));
}
