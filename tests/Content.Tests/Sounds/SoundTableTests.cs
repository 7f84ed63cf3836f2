/*
 * Renders the clips of the game's sound table and holds their samples to limits for peak, loudness
 * and leaps at the ends. Both tests start a host with the content registered, because they read
 * the table from that host's world. One measures every entry by itself, the other compares chosen
 * voices and effects with each other and with the music.
 */
using Saucepan.Content.Sounds.Synthesis;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Sounds;
using Saucepan.Game;

namespace Saucepan.Content.Tests.Sounds;

public class SoundTableTests
{
    /// <summary>Renders every sound of the table as the loudspeakers would hear it, and measures it.</summary>
    [Fact]
    public void Every_sound_is_clean_and_as_loud_as_its_kind()
    {
        using var host = new GameHost(start: world =>
            GameStart.Prepare(world, AllContent.Register)
        );
        // With this variable set, each sound is also written to that folder as a wave file;
        // otherwise it is only measured.
        var folder = Environment.GetEnvironmentVariable("SAUCEPAN_SOUNDS");
        foreach (var entry in host.World.Sounds.Entries)
        {
            var clip = entry.Clip.GetAwaiter().GetResult();
            var samples = clip.ToSamples();
            if (folder != null)
            {
                // A slash would be read as a folder, so guests/Pim/hello becomes
                // guests-Pim-hello.wav.
                using var file = new WaveFile(
                    Path.Combine(folder, entry.Name.Replace('/', '-') + ".wav")
                );
                file.Write(samples);
            }

            Assert.True(samples.Max(MathF.Abs) < 0.5f, $"{entry.Name} leaves no room for others");
            var loudness = Loudness.Of(samples);
            if (entry.Bus == SoundBus.Music)
                Assert.InRange(loudness, Master.Music - .5f, Master.Music + .5f);
            else
                Assert.True(loudness > -45, $"{entry.Name} has {loudness} LUFS");
            // In the kitchen the music is 2 dB softer.
            var overMusic = Loudness.LoudestOf(samples) - (Master.Music - 2);
            Assert.True(overMusic < 12, $"{entry.Name} startles: {overMusic} LU over the music");
            Assert.True(
                Jump(samples, entry.Loops) < (entry.Loops ? 0.25f : 0.01f),
                $"{entry.Name} clicks: {Jump(samples, entry.Loops)}"
            );
        }
    }

    [Fact]
    public void Voices_lie_over_effects_over_music_and_what_comes_often_varies()
    {
        using var host = new GameHost(start: world =>
            GameStart.Prepare(world, AllContent.Register)
        );
        var entries = host.World.Sounds.Entries.ToDictionary(entry => entry.Name);
        string[] voices = ["guests/Pim/hello", "guests/Quessa/giggle", "guests/Tumbo/goodbye"];
        string[] effects =
        [
            "uiClick",
            "inventory/open",
            "inventory/close",
            "toolBox/open",
            "toolBox/close",
            "door/open",
            "fridge/ingredients/pick",
            "cleaning/apply/plate",
        ];

        // Compares the quietest voice with the loudest effect. If even these two lie 2 apart,
        // every listed voice lies over every listed effect.
        Assert.InRange(voices.Min(LoudestOf) - effects.Max(LoudestOf), 2, 8);
        Assert.InRange(effects.Min(LoudestOf) - Master.Music, 2, 8);
        Assert.All(voices.Concat(effects), name => Assert.True(entries[name].PitchSpread >= .03f));

        float LoudestOf(string name) =>
            Loudness.LoudestOf(entries[name].Clip.GetAwaiter().GetResult().ToSamples());
    }

    /// <summary>How far the curve leaps where a sound begins, ends or starts again.</summary>
    private static float Jump(float[] samples, bool loops)
    {
        // A loop runs from its end straight into its start. The samples of two channels take
        // turns, so [0] follows [^2] on one side and [1] follows [^1] on the other.
        if (loops)
            return MathF.Max(
                MathF.Abs(samples[0] - samples[^2]),
                MathF.Abs(samples[1] - samples[^1])
            );
        return MathF.Max(MathF.Abs(samples[0]), MathF.Abs(samples[^1]));
    }
}
