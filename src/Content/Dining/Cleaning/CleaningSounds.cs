/*
 * Registers the sounds of clearing the table and synthesizes the longer ones. Each name gets a
 * function that makes its wave, so Register itself only hands over recipes. Plop, Wheels and Chime
 * each begin with one wave and layer others on it, at offsets in seconds.
 */
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Dining.Cleaning;
using static Saucepan.Content.Sounds.SoundEntries;
using static Saucepan.Content.Sounds.Synthesis.Instruments;

namespace Saucepan.Content.Dining.Cleaning;

internal static class CleaningSounds
{
    /// <summary>
    /// A constant, so that whoever plays the trolley's sound uses the same name as its
    /// registration.
    /// </summary>
    public const string Squeak = "cleaning/trolley";

    public static void Register(SoundEvents sounds)
    {
        sounds.Effect("cleaning/pick/plate", () => Noises.Clink(980), spread: 0.03f);
        sounds.Effect("cleaning/apply/plate", Plop, spread: 0.04f);
        sounds.Effect(Squeak, Wheels, spread: 0.05f, Master.Aside);
        sounds.Effect(TableclothSystem.CleaningSuccess, Chime, loudness: Master.Reward);
        sounds.Loop(
            "cleaning/apply/sponge",
            () => Noises.Wipe(2).Add(Liquids.Boil(2, 0.1f), volume: 0.3f),
            Master.Bed
        );
    }

    /// <summary>One fat drop, a few small bubbles, and two notes of praise.</summary>
    private static Wave Plop()
    {
        // The drop's tone climbs from 190 to about 606 Hz in its .16 seconds and has almost died
        // away by then.
        var wave = new Wave(1.3)
            .Add(Wave.Tone(0.16, t => 190 + 2600 * t, t => MathF.Exp(-t * 22)).Soft(), 0.04)
            .Add(Notes(Kalimba, 1319, 1760).Full(), 0.2, 0.3f);
        // The bubbles follow the drop at .17, .24, .31 and .38 seconds. Uneven radii keep them
        // from sounding like one repeated.
        float[] radii = [6, 4.2f, 5, 3.2f];
        foreach (var (i, radius) in radii.Index())
            wave.Add(Liquids.Bubble(radius).Full(), 0.17 + 0.07 * i, 0.3f);
        return wave;
    }

    /// <summary>A low rumble, and a squeak at every turn of a wheel.</summary>
    private static Wave Wheels()
    {
        // The rumble fades evenly to nothing at .75 seconds, the full length of the wave.
        var wave = Wave.Noise(0.75, 3).LowPass(220).Full().Shape(t => 0.5f * (1 - t / 0.75f));
        // Each squeak slides up by more than a quarter with a slight flutter. Half a sine wave as
        // its loudness starts and ends at zero, so it doesn't click.
        foreach (var (at, pitch) in new[] { (0.03, 1250f), (0.2, 1420f), (0.43, 1180f) })
            wave.Add(
                Wave.Tone(
                    0.13,
                    t => pitch * (1 + 2.2f * t + 0.02f * MathF.Sin(t * 420)),
                    t => MathF.Sin(t / 0.13f * MathF.PI)
                ),
                at,
                0.4f
            );
        return wave.Soft(0.02f, 0.1f);
    }

    /// <summary>
    /// A major chord, rising note by note every .06 seconds. The notes ring on over each other, and
    /// the long fade keeps the end from breaking off.
    /// </summary>
    private static Wave Chime()
    {
        var wave = new Wave(1.4);
        float[] pitches = [523, 659, 784, 1047, 1319];
        foreach (var (i, pitch) in pitches.Index())
            wave.Add(Glockenspiel(pitch, 0.4f), 0.06 * i);
        return wave.Soft(outSeconds: 0.4f);
    }
}
