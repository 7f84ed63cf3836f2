/*
 * Masters a loud stroke by itself and with a quiet tail behind it, and checks that its peak stays
 * the same within one percent.
 */
using Saucepan.Content.Sounds.Synthesis;

namespace Saucepan.Content.Tests.Sounds;

public class MasterTests
{
    [Fact]
    public void A_short_loud_sound_stays_at_its_level_however_long_and_quietly_it_dies_away()
    {
        var stroke = Tone(.4);
        var expected = Peak(stroke);
        foreach (var tailSeconds in new[] { .5, 2, 6 })
        {
            // The tail starts at .4, where the stroke ends, so the two never overlap.
            var bell = new Wave(.4 + tailSeconds).Add(stroke).Add(Tone(tailSeconds), .4, .1f);
            Assert.Equal(expected, Peak(bell), .01f * expected);
        }

        static Wave Tone(double seconds) => Wave.Tone(seconds, _ => 1000, _ => 1);

        static float Peak(Wave wave) => Master.Mono(wave, loudness: -25).ToSamples().Max(MathF.Abs);
    }
}
