using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>The last step of every sound: two channels at the loudness its kind has in the game.</summary>
public static class Master
{
    /// <summary>Music lies under everything else.</summary>
    public const float Music = -27;

    /// <summary>Touches, drops, buttons: clearly heard, never startling.</summary>
    public const float Effect = -21;

    /// <summary>Rare moments of joy.</summary>
    public const float Reward = -18;

    /// <summary>What a guest says aloud lies over everything else.</summary>
    public const float Voice = -18;

    /// <summary>What one may overhear: a guest who hums or wonders to itself.</summary>
    public const float Murmur = -21;

    /// <summary>Small noises beside the main thing: pages, wheels, steps.</summary>
    public const float Aside = -25;

    /// <summary>What goes on for long: sizzling, bubbling, the street.</summary>
    public const float Bed = -26;

    /// <summary>Two sounds that begin together, and the music, still fit into the mixer.</summary>
    public const float HighestPeak = 0.45f;

    public static SoundClip Mono(Wave wave, float loudness, bool isLong = false) =>
        Stereo(wave, wave, loudness, isLong);

    /// <param name="isLong">
    /// What goes on, like music, motors and speech, is as loud as its average. Any other sound is as loud as its loudest
    /// moment: a bell with a long, quiet tail would startle otherwise.
    /// </param>
    public static SoundClip Stereo(Wave left, Wave right, float loudness, bool isLong = false)
    {
        var stereo = new float[left.Samples.Length * 2];
        for (var i = 0; i < left.Samples.Length; i++)
            (stereo[i * 2], stereo[i * 2 + 1]) = (left.Samples[i], right.Samples[i]);
        var own = isLong ? Loudness.Of(stereo) : Loudness.LoudestOf(stereo);
        var gain = MathF.Pow(10, (loudness - own) / 20);
        // Short knocks have high peaks for their loudness; those keep a little room instead.
        var peak = 0f;
        foreach (var sample in stereo)
            peak = MathF.Max(peak, MathF.Abs(sample));
        gain = MathF.Min(gain, HighestPeak / peak);
        for (var i = 0; i < stereo.Length; i++)
            stereo[i] *= gain;
        return new SoundClip(stereo);
    }
}
