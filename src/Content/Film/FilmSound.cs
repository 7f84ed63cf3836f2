/*
 * Synthesizes the whole soundtrack into one wave as long as the film, placing notes and noises at
 * the moments in FilmTimes. Track runs the four Add methods on that wave, then fades its end and
 * masters it, once, when its value is first asked for. Note and Slide turn half tones into hertz
 * and mix the result in at a given second. Since the sections only add to the wave, each can be
 * changed by itself, but their lists must keep step with the film's landings, splashes and
 * returns.
 */
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using static Saucepan.Content.Film.FilmTimes;
using static Saucepan.Content.Sounds.Synthesis.Instruments;

namespace Saucepan.Content.Film;

/// <summary>The film's one soundtrack, in C major. A jump in the film is a jump in it.</summary>
internal static class FilmSound
{
    /// <summary>
    /// The Lazy keeps the finished clip, so every film shares it, and threads that ask at once wait
    /// for a single making.
    /// </summary>
    public static readonly Lazy<SoundClip> Track = new(() =>
    {
        var track = new Wave(End);
        AddArrival(track);
        AddLeaps(track);
        AddRattle(track);
        AddLogo(track);
        return Master.Mono(track.Soft(outSeconds: .4f), Master.Effect, isLong: true);
    });

    /// <summary>Half tones above middle C.</summary>
    private static float Hertz(float steps) => 261.63f * MathF.Pow(2, steps / 12);

    /// <summary>
    /// It returns nothing, so in a chain of Add calls it has to come last, and so does Slide.
    /// </summary>
    private static void Note(
        this Wave track,
        Instrument instrument,
        float steps,
        float at,
        float volume,
        float seconds = .25f
    ) => track.Add(instrument(Hertz(steps), seconds).Full(), at, volume);

    /// <summary>
    /// The pitch moves evenly in half tones rather than in hertz, and half a sine wave shapes the
    /// volume, so a slide begins and ends in silence.
    /// </summary>
    private static void Slide(
        this Wave track,
        float from,
        float to,
        float at,
        float seconds,
        float volume
    ) =>
        track.Add(
            Wave.Tone(
                seconds,
                t => Hertz(float.Lerp(from, to, t / seconds)),
                t => MathF.Sin(MathF.PI * t / seconds)
            ),
            at,
            volume
        );

    private static void AddArrival(Wave track)
    {
        // C, E and G, one for each landing of the pot, with the bass an octave below. The loop
        // runs over this list, so it may not be longer than PotLandings.
        int[] steps = [0, 4, 7];
        for (var i = 0; i < steps.Length; i++)
        {
            track.Note(Bass, steps[i] - 12, PotLandings[i], .5f);
            track.Note(Marimba, steps[i], PotLandings[i], .45f);
            track
                .Add(Noises.Knock(210).Full(), PotLandings[i], .3f)
                .Add(Noises.Clink(900).Full(), PotLandings[i] + .05, .1f);
        }
        // It looks to the left, and to the right.
        track.Note(Kalimba, 16, 1.7f, .2f);
        track.Note(Kalimba, 19, 1.95f, .2f);
        track.Add(Noises.Clink(1100).Full(), LidOpens, .25f).Slide(7, 19, LidOpens, .2f, .12f);
    }

    private static void AddLeaps(Wave track)
    {
        // Both lists need an entry for each splash, as the loop runs over Splashes.
        int[] tune = [7, 9, 12, 14, 16, 19];
        int[] bass = [-12, -8, -7, -5, -3, -1];
        for (var i = 0; i < Splashes.Length; i++)
        {
            // It starts .6 seconds before the splash, which is when the leap begins in
            // FilmVegetables; a change of LeapSeconds there has to be made here too.
            track.Slide(tune[i] - 5, tune[i] + 2, Splashes[i] - .6f, .16f, .07f);
            track.Add(Liquids.Bubble(10 - i, rise: .3f).Full(), Splashes[i], .3f);
            track.Note(Marimba, tune[i], Splashes[i], .55f);
            track.Note(Guitar, bass[i], Splashes[i], .28f);
        }
        track.Add(Noises.Clink(700).Full(), LidShuts, .35f).Note(Bass, -17, LidShuts, .5f);
    }

    private static void AddRattle(Wave track)
    {
        const float seconds = Pop - Rattle;
        // The gaps shrink from .1 to about .075 seconds, which gives seven clinks, at 0, .1, .195,
        // .285, .371, .452 and .530. The limit keeps the last .04 seconds before the pop free.
        for (var (at, i) = (0f, 0); at < seconds - .04f; at += .1f - .05f * at, i++)
            track.Add(
                Noises.Clink(820 + i % 2 * 130 + 200 * at).Full(),
                Rattle + at,
                .08f + .16f * at
            );
        track.Add(Liquids.Boil(seconds, 1).Full().Soft(.3f), Rattle, .2f);
        // The pitch rises ever faster from step 7 to about step 20, as 36 * .6 * .6 is near 13,
        // and the volume grows in a straight line up to the pop.
        track.Add(
            Wave.Tone(
                    seconds,
                    t => Hertz(7 + 36 * t * t + .3f * MathF.Sin(t * 50)),
                    t => t / seconds
                )
                .Soft(),
            Rattle,
            .16f
        );
        track
            .Add(Liquids.Bubble(14, rise: .6f).Full(), Pop, .8f)
            .Add(Drums.Cajon(1).Full(), Pop, .5f)
            .Add(Noises.Swish(.4f, 2400, 700).Full(), Pop, .2f);
        track.Slide(7, 26, TakeOff, .25f, .16f);
        // The fall ends .02 seconds before the logo lands, which leaves the blow to the drum.
        track.Slide(26, 14, LogoLands - .24f, .22f, .12f);
    }

    private static void AddLogo(Wave track)
    {
        track
            .Add(Drums.Cajon(2).Full(), LogoLands, .55f)
            .Note(Bass, -12, LogoLands, .55f, seconds: .8f);
        // The strings follow each other by .018 seconds, so the chord sounds strummed, with its
        // last note .054 seconds late.
        int[] chord = [0, 4, 7, 12];
        for (var i = 0; i < chord.Length; i++)
        {
            track.Note(Guitar, chord[i], LogoLands + i * .018f, .2f, seconds: .9f);
            track.Note(Guitar, chord[i], Bow + .1f + i * .018f, .16f, seconds: .6f);
        }
        // One note for each vegetable, at the moment it is back on the table.
        int[] sparkle = [12, 16, 19, 21, 24, 28];
        for (var i = 0; i < sparkle.Length; i++)
            track.Note(Kalimba, sparkle[i], Return(i), .22f);
        track.Note(Marimba, 12, LogoLands, .45f);
        // This note and the next frame the common jump in FilmVegetables.Dancing, which leaves the
        // table at Bow - .3 and lands at Bow + .1.
        track.Note(Marimba, 7, Bow - .3f, .45f);
        track.Note(Marimba, 12, Bow + .1f, .55f);
        track.Note(Bass, -12, Bow + .1f, .45f, seconds: .5f);
    }
}
