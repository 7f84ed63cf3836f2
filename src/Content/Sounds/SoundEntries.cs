using Saucepan.Content.Sounds.Music;
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Sounds;

namespace Saucepan.Content.Sounds;

/// <summary>A sound in one line: its name, what makes it, how loud, and whether it goes on until it is stopped.</summary>
internal static class SoundEntries
{
    /// <summary>Seconds: one tune has died away just as the next begins.</summary>
    private const float TuneRelease = .8f;

    public static void Tune(this SoundEvents sounds, string name, Func<Score> write) =>
        sounds.Add(
            new(name, () => Performance.Play(write()))
            {
                Bus = SoundBus.Music,
                Loops = true,
                IsTune = true,
                Release = TuneRelease,
            }
        );

    /// <summary>A sound that is over by itself. Its end is softened, so that a tail that was cut off doesn't click.</summary>
    public static void Effect(
        this SoundEvents sounds,
        string name,
        Func<Wave> make,
        float spread = 0,
        float loudness = Master.Effect
    ) =>
        sounds.Add(
            new(name, () => Master.Mono(make().Soft(0, .01f), loudness)) { PitchSpread = spread }
        );

    public static void Loop(
        this SoundEvents sounds,
        string name,
        Func<Wave> make,
        float loudness
    ) => sounds.Add(new(name, () => Master.Mono(make(), loudness, isLong: true)) { Loops = true });

    /// <summary>Two quick notes, the usual sign that something went well.</summary>
    public static Wave Notes(Instrument instrument, float first, float second) =>
        new Wave(1.1)
            .Add(instrument(first, 0.3f))
            .Add(instrument(second, 0.3f), 0.08)
            .Soft(outSeconds: 0.3f);
}
