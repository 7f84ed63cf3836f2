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
        var folder = Environment.GetEnvironmentVariable("SAUCEPAN_SOUNDS");
        foreach (var entry in host.World.Sounds.Entries)
        {
            var clip = entry.Clip.GetAwaiter().GetResult();
            var samples = clip.ToSamples();
            if (folder != null)
            {
                using var file = new WaveFile(
                    Path.Combine(folder, entry.Name.Replace('/', '-') + ".wav")
                );
                file.Write(samples);
            }

            Assert.True(samples.Max(MathF.Abs) < 0.99f, $"{entry.Name} clips");
            var loudness = Loudness.Of(samples);
            if (entry.Bus == SoundBus.Music)
                Assert.InRange(loudness, -20.5f, -19.5f);
            else
                Assert.True(loudness is < -13.9f and > -45, $"{entry.Name} has {loudness} LUFS");
            Assert.True(
                Jump(samples, entry.Loops) < 0.25f,
                $"{entry.Name} clicks: {Jump(samples, entry.Loops)}"
            );
        }
    }

    /// <summary>How far the curve leaps where a sound begins, ends or starts again.</summary>
    private static float Jump(float[] samples, bool loops)
    {
        if (loops)
            return MathF.Max(
                MathF.Abs(samples[0] - samples[^2]),
                MathF.Abs(samples[1] - samples[^1])
            );
        return MathF.Max(MathF.Abs(samples[0]), MathF.Abs(samples[^1]));
    }
}
