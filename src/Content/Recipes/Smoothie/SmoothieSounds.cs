/*
 * Registers the smoothie's synthesised sounds: a rising scale for the hops of the selected glass,
 * a slide for the straw and a hiss for the cream can. Clips refer to the first two by the keys
 * given here.
 */
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Recipes.Smoothie;

internal static class SmoothieSounds
{
    public const string Straw = "smoothie/straw";

    /// <summary>Semitones of the selected glass's hops.</summary>
    private static readonly int[] Scale = [0, 2, 4, 5, 7, 9, 11, 12];

    /// <summary>
    /// The hopping clip takes its number of hops from this, so a note added to the scale also adds
    /// a hop within the same three seconds.
    /// </summary>
    public static int Rings => Scale.Length;

    public static string Ring(int hop) => $"smoothie/ring/{hop}";

    public static void Register(SoundEvents sounds)
    {
        foreach (var (hop, semitones) in Scale.Index())
        {
            // Twelve semitones double the pitch: hop 0 rings at 1047, hop 7 at 2094.
            var pitch = 1047 * MathF.Pow(2, semitones / 12f);
            sounds.Effect(
                Ring(hop),
                () => Instruments.Glockenspiel(pitch, .5f).Add(Noises.Clink(pitch), 0, .3f).Soft(),
                spread: 0,
                Master.Effect - 3
            );
        }
        sounds.Effect(
            Straw,
            static () =>
                Wave.Tone(
                        .45,
                        static t => 330 + 700 * t + 70 * MathF.Sin(t * 75),
                        static t => MathF.Exp(-6 * t)
                    )
                    .Soft(),
            .04f,
            Master.Aside
        );
        // Goes under the can's own key; the sine makes the hiss flutter between .6 and 1 about 27
        // times a second.
        sounds.Effect(
            CreamCan.Vessel.Sound,
            static () =>
                Wave.Noise(.6, 7)
                    .HighPass(1500)
                    .LowPass(6000)
                    .Full()
                    .Shape(static t => .8f + .2f * MathF.Sin(t * 170))
                    .Soft(.04f, .1f),
            .04f,
            Master.Effect - 4
        );
    }
}
