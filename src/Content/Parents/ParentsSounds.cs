/*
 * Registers the bump as a synthesized effect and, for each language, a guidance clip: a short
 * chime, then a recording read from the assembly's embedded wave files. Register only hands out
 * functions; a clip is built when its value is first asked for, by Prepare or by a request for the
 * resource, and is shared from then on.
 */
using System.Runtime.InteropServices;
using Saucepan.Content.Sounds;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;
using Saucepan.Engine.Ticks;
using Tav.Base;
using static Saucepan.Content.Sounds.Synthesis.Instruments;

namespace Saucepan.Content.Parents;

/// <summary>The gate's bump, and its voice, which scripts/record-guidance has spoken into the folder beside this file.</summary>
internal static class ParentsSounds
{
    public const string Bump = "gate/wrong";

    /// <summary>
    /// The layout of the plain wave header: the sample rate stands at byte 24 and the samples begin
    /// at byte 44. A file with further chunks before its data does not fit these numbers.
    /// </summary>
    private const int WaveHeadBytes = 44;
    private const int WaveRateAt = 24;

    /// <summary>
    /// Each name is also the stem of a .wav resource and the end of a resource path. Lazy lets one
    /// thread build while others wait, so Prepare and a request can meet; it also keeps an
    /// exception, so a failed clip fails again at each request.
    /// </summary>
    private static readonly Dictionary<string, Lazy<SoundClip>> Guidance = new[]
    {
        "English",
        "German",
        "ChineseSimplified",
    }.ToDictionary(
        language => language,
        language => new Lazy<SoundClip>(() => ChimeAndVoice(language))
    );

    public static void Register(World world)
    {
        world.Sounds.Effect(
            Bump,
            () =>
                new Wave(0.9)
                    .Add(Marimba(196, 0.2f))
                    .Add(Marimba(165, 0.3f), 0.14)
                    .Soft(outSeconds: 0.3f)
        );
        foreach (var (language, clip) in Guidance)
            world.Resources.Register(
                $"{TavBaseParentalGuidance.ParentalGuidanceResourcesSFXFolderName}/{language}",
                () => clip.Value
            );
    }

    /// <summary>Off the main thread, so that the gate opens without a hitch.</summary>
    public static void Prepare()
    {
        // Builds the clips one after another on the calling thread; leaving the main thread is up
        // to the caller.
        foreach (var clip in Guidance.Values)
            _ = clip.Value;
    }

    private static SoundClip ChimeAndVoice(string language)
    {
        const double voiceAt = 0.6;
        var voice = Read(language).Full().LowPass(5000);
        var wave = new Wave(voiceAt + voice.Seconds)
            .Add(SoundEntries.Notes(Kalimba, 784, 1047).Full(), volume: 0.3f)
            .Add(voice, voiceAt);
        return Master.Mono(wave.Soft(), Master.Voice, isLong: true);
    }

    /// <summary>A plain wave file with one channel of 16 bits.</summary>
    private static Wave Read(string language)
    {
        using var reader = new BinaryReader(
            typeof(ParentsSounds).Assembly.GetManifestResourceStream(language + ".wav")!
        );
        var rate = BitConverter.ToInt32(reader.ReadBytes(WaveHeadBytes), WaveRateAt);
        var samples = MemoryMarshal
            .Cast<byte, short>(reader.ReadBytes((int)reader.BaseStream.Length))
            .ToArray();
        // Interpolation reads one sample beyond the current place, hence the 2 taken off. With
        // 1002 samples at a rate of 1000 the wave lasts 1 second; at its end the place is 1000,
        // and 1001 is the last index.
        return Wave.Of(
            (samples.Length - 2.0) / rate,
            time =>
            {
                var place = time * rate;
                var before = (int)place;
                return float.Lerp(samples[before], samples[before + 1], place - before)
                    / short.MaxValue;
            }
        );
    }
}
