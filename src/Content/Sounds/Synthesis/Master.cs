using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Sounds.Synthesis;

/// <summary>The last step of every sound: two channels at the loudness its kind has in the game.</summary>
public static class Master
{
    /// <summary>Music lies under everything else.</summary>
    public const float Music = -20;

    /// <summary>Touches, drops, buttons: clearly heard, never startling.</summary>
    public const float Effect = -18;

    /// <summary>Rare moments of joy.</summary>
    public const float Reward = -15;

    /// <summary>What one may overhear: the guests among themselves.</summary>
    public const float Aside = -24;

    /// <summary>What goes on for long: sizzling, bubbling, the street.</summary>
    public const float Bed = -26;

    public static SoundClip Mono(Wave wave, float loudness) => Stereo(wave, wave, loudness);

    public static SoundClip Stereo(Wave left, Wave right, float loudness)
    {
        var stereo = new float[left.Samples.Length * 2];
        for (var i = 0; i < left.Samples.Length; i++)
            (stereo[i * 2], stereo[i * 2 + 1]) = (left.Samples[i], right.Samples[i]);
        var gain = MathF.Pow(10, (loudness - Loudness.Of(stereo)) / 20);
        // Short knocks have high peaks for their loudness; those keep a little room instead.
        var peak = 0f;
        foreach (var sample in stereo)
            peak = MathF.Max(peak, MathF.Abs(sample));
        gain = MathF.Min(gain, 0.7f / peak);
        for (var i = 0; i < stereo.Length; i++)
            stereo[i] *= gain;
        return new SoundClip(stereo);
    }
}
