/*
 * Checks sound events by listening to the samples they produce. Posts and parameters go to the
 * host's SoundEvents, which is connected to a mixer, and Hear renders that mixer tick by tick
 * without ticking the host. Time in these tests is therefore rendered time, except for the
 * recording, which follows the host's own ticks. Loudest reduces a stretch to its peak, and
 * because the test tones have known volumes, the peak tells which sounds are playing and how loud.
 */
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Sounds;

namespace Saucepan.Engine.Tests.Sounds;

public sealed class SoundEventsTests : IDisposable
{
    // One tick of sound, left and right.
    private const int Tick = SoundClip.Rate / 30 * 2;

    private readonly GameHost host = new();
    private readonly Mixer mixer = new(waits: true);

    public SoundEventsTests()
    {
        Sounds.Connect(mixer);
        // A hundred swings of a curve that fits exactly into its loop.
        Add(new("tune", () => Swing(4410, 0.4f)) { Bus = SoundBus.Music, Loops = true });
        Add(new("plop", () => Swing(4410, 0.4f)));
    }

    private SoundEvents Sounds => host.World.Sounds;

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_loop_runs_on_without_a_seam_and_never_twice_at_once()
    {
        Sounds.Post("tune", SoundAction.Play);
        Sounds.Post("tune", SoundAction.Play);
        var heard = Hear(ticks: 10);
        // Ten ticks hold 14,700 moments, more than three rounds of the 4,410 long loop, so seams
        // would show. A second copy would double the height to 0.8.
        for (var i = Tick; i < heard.Length; i += 2)
            Assert.Equal(0.4f * MathF.Sin(MathF.Tau * (i / 2) / 44.1f), heard[i], 0.002f);
        Sounds.Post("tune", SoundAction.Stop);
        // The stop may use one tick to fade; after that there must be silence.
        Hear(ticks: 1);
        Assert.Equal(0, Loudest(Hear(ticks: 1)));
    }

    [Fact]
    public void A_tune_goes_on_where_it_was_stopped()
    {
        Add(new("rising", () => new(Rising())) { Loops = true, IsTune = true });
        Sounds.Post("rising", SoundAction.Play);
        Hear(ticks: 30);
        Sounds.Post("rising", SoundAction.Stop);
        Hear(ticks: 60);
        Sounds.Post("rising", SoundAction.Play);
        // Thirty ticks are one second, so the stop came at 0.1, and three more ticks lead to 0.11.
        // Starting afresh would give 0.01, and running on through the silence 0.31.
        Assert.Equal(0.11f, Loudest(Hear(ticks: 3)), 0.002f);

        // From silence to 1 in ten seconds.
        static float[] Rising() =>
            [.. Enumerable.Range(0, 20 * SoundClip.Rate).Select(i => i / (20f * SoundClip.Rate))];
    }

    [Fact]
    public void A_pause_fades_out_and_the_sound_goes_on_from_there()
    {
        Sounds.Post("tune", SoundAction.Play);
        Hear(ticks: 3);
        mixer.Pause(true);
        var fading = Hear(ticks: 1);
        Assert.Equal(0, Loudest(Hear(ticks: 30)));
        mixer.Pause(false);
        // Leaves out the silent stretch and joins the fade to the return, so a jump at the joint
        // would be found as well.
        float[] heard = [.. fading, .. Hear(ticks: 2)];
        // The curve itself rises by 0.057 a moment at most.
        for (var i = 2; i < heard.Length; i++)
            Assert.InRange(MathF.Abs(heard[i] - heard[i - 2]), 0, 0.06f);
        Assert.Equal(0.4f, Loudest(heard[^Tick..]), 0.01f);
    }

    [Fact]
    public void A_layer_follows_its_parameter_and_ends_with_its_sound()
    {
        SoundEntry lively = new("lively", () => Swing(4410, 0.3f)) { Loops = true };
        Add(
            new("boil", () => Swing(4410, 0.2f)) { Loops = true, Layers = [new("heat", 1, lively)] }
        );
        Sounds.SetParameter("boil", "heat", 1.5f);
        Sounds.Post("boil", SoundAction.Play);
        // Heat 1.5 is above the layer's threshold of 1. Both tones have the same pitch and start
        // together, so their heights add up: 0.2 + 0.3.
        Assert.Equal(0.5f, Loudest(Hear(ticks: 2)), 0.01f);
        Sounds.SetParameter("boil", "heat", 0.5f);
        // Gives the layer time to fade once heat has fallen below the threshold.
        Hear(ticks: 15);
        Assert.Equal(0.2f, Loudest(Hear(ticks: 1)), 0.01f);
        // Heat is back at the threshold when the stop comes, and still nothing of the layer may be
        // left over.
        Sounds.SetParameter("boil", "heat", 1);
        Sounds.Post("boil", SoundAction.Stop);
        Hear(ticks: 1);
        Assert.Equal(0, Loudest(Hear(ticks: 1)));
    }

    [Fact]
    public void A_stopped_sound_dies_away_over_its_release()
    {
        Add(
            new("waltz", () => Swing(1000, 0.5f))
            {
                Loops = true,
                Bus = SoundBus.Music,
                Release = 0.8f,
            }
        );
        Sounds.Post("waltz", SoundAction.Play);
        var full = Loudest(Hear(5));
        Sounds.Post("waltz", SoundAction.Stop);
        // The release of 0.8 seconds is 24 ticks. After 12 of them the sound is about half way
        // down; the wide range leaves the shape of the fade open. After 26 it must be gone.
        Hear(12);
        Assert.InRange(Loudest(Hear(1)) / full, 0.2f, 0.8f);
        Hear(13);
        Assert.Equal(0, Loudest(Hear(1)));
    }

    [Fact]
    public void Of_too_many_equal_sounds_the_oldest_gives_way()
    {
        Add(new("drip", () => Swing(4410, 0.1f)));
        for (var i = 0; i < 7; i++)
            Sounds.Post("drip", SoundAction.Play);
        // Lets the sounds that had to give way fade out first. A drip lasts three ticks, so the
        // rest still sound in the second.
        Hear(ticks: 1);
        // Four are left of the seven.
        Assert.Equal(0.4f, Loudest(Hear(ticks: 1)), 0.01f);
    }

    [Fact]
    public void Switching_music_off_mutes_only_music()
    {
        Sounds.Post("tune", SoundAction.Play);
        Sounds.TransitionTo(new(Music: 0, Effects: 1), seconds: 0.5f);
        Assert.InRange(Loudest(Hear(ticks: 1)), 0.3f, 0.4f);
        // With the tick before, this makes 15 ticks, the half second of the transition.
        Hear(ticks: 14);
        Assert.Equal(0, Loudest(Hear(ticks: 1)));
        // This entry names no bus and isn't muted along with the music.
        Sounds.Post("plop", SoundAction.Play);
        Assert.InRange(Loudest(Hear(ticks: 4)), 0.3f, 0.41f);

        // The tune went on silently, so nothing has to start again.
        Sounds.TransitionTo(new(Music: 1, Effects: 1), seconds: 0);
        Assert.InRange(Loudest(Hear(ticks: 1)), 0.3f, 0.41f);
    }

    [Fact]
    public void Presets_lie_over_the_settings_until_the_mix_is_reset()
    {
        Sounds.AddPreset(new("kitchen", Music: 0.5f, Effects: 1));
        Sounds.Post("tune", SoundAction.Play);
        Sounds.Post(SoundEvents.DynamicMixer, SoundAction.AddPreset, "kitchen");
        Hear(ticks: 20);
        // The preset multiplies what the settings allow: 0.4 * 0.5 = 0.2. The 20 ticks before let
        // the change settle.
        Assert.Equal(0.2f, Loudest(Hear(ticks: 1)), 0.01f);
        Sounds.Post(SoundEvents.DynamicMixer, SoundAction.ResetDynamicMixer);
        Hear(ticks: 20);
        Assert.Equal(0.4f, Loudest(Hear(ticks: 1)), 0.01f);
    }

    [Fact]
    public void A_sound_with_a_place_comes_from_there()
    {
        var ears = new SceneObject("Ears");
        ears.Add<AudioListener>();
        var pot = new SceneObject("Pot");
        var lid = pot.Add(new Lid());
        host.World.Scenes.Persistent.Add(ears);
        host.World.Scenes.Persistent.Add(pot);
        // To the right and ahead, so the right ear must hear more, but the left one still
        // something.
        pot.Transform.Position = new(1, 0, -1);
        Sounds.Post("plop", SoundAction.Play, lid);
        var heard = Hear(ticks: 1);
        var (left, right) = (Loudest(heard, ear: 0), Loudest(heard, ear: 1));
        Assert.True(right > 1.3f * left && left > 0.1f, $"{left} left, {right} right");
    }

    [Fact]
    public void A_missing_sound_is_harmless_and_told_once()
    {
        var lines = new List<string>();
        // The log is shared, so lines about other things are passed over.
        void Note(LogLine line)
        {
            if (line.Text.Contains("soup/sing"))
                lines.Add(line.Text);
        }
        Log.Written += Note;
        Sounds.Post("soup/sing", SoundAction.Play);
        Sounds.Post("soup/sing", SoundAction.Stop);
        Log.Written -= Note;
        Assert.Single(lines);
        Assert.Equal(0, Sounds.Find("soup/sing"));
    }

    [Fact]
    public void A_recording_holds_every_tick_of_the_game()
    {
        var path = Path.GetTempFileName();
        // The recording has to be disposed before the file is read, as its length is checked to
        // the byte.
        using (new SoundRecording(host.World, path))
        {
            host.Tick(3);
            Sounds.Post("plop", SoundAction.Play);
            host.Tick(3);
        }
        var file = File.ReadAllBytes(path);
        File.Delete(path);
        // A header of 44 bytes, then two bytes for each sample; the header holds the length of the
        // sound data at byte 40.
        Assert.Equal(44 + 6 * Tick * 2, file.Length);
        Assert.Equal(6 * Tick * 2, BitConverter.ToInt32(file, 40));
        var samples = new short[6 * Tick];
        Buffer.BlockCopy(file, 44, samples, 0, samples.Length * 2);
        Assert.All(samples[..(3 * Tick)], sample => Assert.Equal(0, sample));
        // The plop must start in the very tick after its post. Its peak of 0.4 is about 13,100 in
        // 16 bits, well above the limit.
        Assert.True(samples[(3 * Tick)..(4 * Tick)].Max() > 10000);
    }

    private void Add(SoundEntry entry) => Sounds.Add(entry);

    private float[] Hear(int ticks)
    {
        var stereo = new float[ticks * Tick];
        // Renders one tick at a time into neighbouring slices, so the result is one unbroken
        // stretch.
        for (var i = 0; i < ticks; i++)
            mixer.Render(stereo.AsSpan(i * Tick, Tick));
        return stereo;
    }

    private static float Loudest(float[] stereo, int ear = 0)
    {
        var loudest = 0f;
        // Left and right alternate, so steps of two from 0 or 1 stay with one ear.
        for (var i = ear; i < stereo.Length; i += 2)
            loudest = MathF.Max(loudest, MathF.Abs(stereo[i]));
        return loudest;
    }

    /// <summary>A tone of 1,000 hertz.</summary>
    private static SoundClip Swing(int length, float volume)
    {
        var stereo = new float[length * 2];
        // One swing takes 44.1 moments, so 4,410 moments hold exactly 100, while the waltz's 1,000
        // end in mid-swing.
        for (var i = 0; i < length; i++)
            stereo[i * 2] = stereo[i * 2 + 1] = volume * MathF.Sin(MathF.Tau * i / 44.1f);
        return new SoundClip(stereo);
    }

    /// <summary>
    /// Has no behaviour of its own; it merely ties a sound to the place of its object.
    /// </summary>
    private sealed class Lid : Component;
}
