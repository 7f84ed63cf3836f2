/*
 * Turns a guest's throat, pace and range into short wordless calls, which GuestVoice.Register
 * hands on as recipes under their names. Most calls are a list of syllables for Say, or a count
 * and a tune for Laugh, and these two apply pace and range. Hum, Hiccup and Snore go straight to
 * the throat and so keep their length and pitches for whichever guest. Sniff uses no throat at all
 * and is therefore static.
 */
using Saucepan.Content.Sounds.Synthesis;

namespace Saucepan.Content.Sounds.Guests;

/// <summary>What a guest says, without words. Pitches are half tones above the throat's ease.</summary>
/// <param name="pace">Stretches every call: below 1 it chatters, above 1 it drawls.</param>
/// <param name="range">How far the tunes go up and down.</param>
internal sealed partial class Calls(Throat throat, float pace, float range)
{
    public Wave Hello() =>
        Say((.16f, 2, 4, Mouth.Smiling, Mouth.Open), (.34f, 7, 4, Mouth.Open, Mouth.Round));

    public Wave Goodbye() =>
        Say((.26f, 6, 7, Mouth.Open, Mouth.Smiling), (.42f, 4, 1, Mouth.Open, Mouth.Smiling));

    public Wave Hmm() => Say((.5f, -1, 3, Mouth.Closed, Mouth.Closed));

    public Wave Yes() =>
        Say((.13f, 0, 0, Mouth.Closed, Mouth.Closed), (.22f, 4, 7, Mouth.Closed, Mouth.Open));

    public Wave Ooh() =>
        Say((.28f, 1, 9, Mouth.Round, Mouth.Round), (.36f, 9, 5, Mouth.Round, Mouth.Open));

    /// <summary>It sinks, and wobbles over the tongue.</summary>
    public Wave Ugh() =>
        Say((.55f, 3, -6, Mouth.Smiling, Mouth.Open)).Shape(t => .7f + .3f * MathF.Sin(t * 150));

    public Wave Wonder() => Say((.5f, -1, 4, Mouth.Closed, Mouth.Round));

    public Wave Yum() =>
        Say((.28f, 2, 4, Mouth.Closed, Mouth.Open), (.5f, 4, -1, Mouth.Open, Mouth.Closed));

    /// <summary>Three notes of the evening's key, whatever the guest's range.</summary>
    public Wave Hum()
    {
        // The last note starts at .6 and lasts .8 s, so it ends at 1.4, inside the wave.
        var wave = new Wave(1.5);
        (double At, float Seconds, float Step)[] notes = [(0, .3f, 0), (.3, .3f, 3), (.6, .8f, 5)];
        // The exponential starts at 1 and soon vanishes, so a note begins a half tone low and
        // slides up into place.
        foreach (var (at, seconds, step) in notes)
            wave.Add(
                throat.Say(seconds, t => step - MathF.Exp(-t * 12), Mouth.Closed, Mouth.Closed),
                at
            );
        return wave;
    }

    /// <summary>Five quick ones, down the stairs.</summary>
    public Wave Giggle() => Laugh(5, .15f, i => 5 - i * 1.2f, Mouth.Smiling);

    /// <summary>Three round ones, upwards.</summary>
    public Wave Chuckle() => Laugh(3, .2f, i => 1 + i * 2.5f, Mouth.Round);

    /// <summary>
    /// Straight from the throat, as a drawling pace would stretch the jump out of it.
    /// </summary>
    public Wave Hiccup() => throat.Say(.15f, t => 4 + 16 * t, Mouth.Open, Mouth.Smiling);

    /// <summary>
    /// The shape stays between .1 and 1, so the snore rattles without falling silent. The voice
    /// ends at .7 and the breath out follows at .8, over by 1.35.
    /// </summary>
    public Wave Snore() =>
        new Wave(1.4)
            .Add(
                throat
                    .Say(.7f, t => 3 * t - 7, Mouth.Closed, Mouth.Round)
                    .Shape(t => .55f + .45f * MathF.Sin(t * 170))
                    .Full()
            )
            .Add(Noises.Swish(.55f, 1400, 600).Full(), .8, .2f);

    public static Wave Sniff()
    {
        var wave = new Wave(.7);
        // Each sniff ends higher than the one before: 3600, 4000, 4400. Its own seed gives it its
        // own noise.
        for (var i = 0; i < 3; i++)
            wave.Add(Noises.Swish(.12f, 1800, 3600 + i * 400, seed: i), i * .2);
        return wave;
    }

    private Wave Say(
        params (float Seconds, float From, float To, Mouth Begins, Mouth Ends)[] syllables
    )
    {
        // Adds up the same lengths as the loop below, so the .04 must be changed in both. Overlaps
        // are not taken off; they only lengthen the quiet tail. Without syllables, .05 s remain.
        var wave = new Wave(syllables.Sum(syllable => syllable.Seconds * pace + .04) + .05);
        var at = 0f;
        foreach (var (seconds, from, to, begins, ends) in syllables)
        {
            var length = seconds * pace + .04f;
            wave.Add(throat.Say(length, t => range * float.Lerp(from, to, t), begins, ends), at);
            // The next syllable starts .03 before this one ends, so that they run together. Hello
            // at pace .7 has lengths of .152 and .278: the second starts at .122 and ends at .4,
            // in a wave of .48.
            at += length - .03f;
        }
        return wave;
    }

    private Wave Laugh(int times, float seconds, Func<int, float> top, Mouth mouth)
    {
        // Pace stretches the distance between bursts, not the bursts themselves. The .2 holds the
        // end of the last one.
        var wave = new Wave(times * seconds * pace + .2);
        for (var i = 0; i < times; i++)
        {
            // Range scales the tune but not the fall of 3 within a burst. A fifth burst has a
            // volume of .48. Its puff of breath comes .04 ahead of the voice.
            var (at, pitch, volume) = (i * seconds * pace, range * top(i), 1 - i * .13f);
            wave.Add(Noises.Swish(.07f, 1500, 900, seed: i), at, .25f * volume)
                .Add(throat.Say(.12f, t => pitch - 3 * t, mouth, Mouth.Open), at + .04, volume);
        }
        return wave;
    }
}
