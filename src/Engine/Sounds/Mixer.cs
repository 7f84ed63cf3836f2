namespace Saucepan.Engine.Sounds;

/// <summary>
/// Adds up what sounds right now, for the loudspeakers or a recording. The game starts and stops voices; whoever listens
/// asks for the sum, from any thread.
/// </summary>
/// <param name="waits">
/// Lets the listener wait for sounds that are still being made; otherwise those begin a little late.
/// </param>
public sealed class Mixer(bool waits = false)
{
    // Long enough not to click, short enough to count as at once.
    private const float Ramp = 0.02f;

    // A further one takes the place of the oldest: more of the same is only louder.
    private const int MostAlike = 4;

    private readonly Lock gate = new();
    private readonly List<Voice> voices = [];
    private readonly Glide[] buses = [new(1), new(1), new(1)];
    private readonly Glide whole = new(1);
    private readonly Dictionary<SoundEntry, double> secondsLeftAt = [];
    private bool isPaused;

    /// <summary>Turns a bus up or down over some time.</summary>
    public void SetVolume(SoundBus bus, float volume, float seconds)
    {
        lock (gate)
            buses[(int)bus].To(volume, seconds);
    }

    /// <summary>Holds everything that sounds, or goes on with it.</summary>
    public void Pause(bool paused)
    {
        lock (gate)
        {
            isPaused = paused;
            whole.To(paused ? 0 : 1, Ramp);
        }
    }

    /// <summary>Writes the next moments, left and right one after the other.</summary>
    public void Render(Span<float> stereo)
    {
        stereo.Clear();
        lock (gate)
        {
            if (isPaused && whole.At(0) == 0)
                return;
            for (var i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].Add(stereo, buses[(int)voices[i].Entry.Bus], waits))
                    voices.RemoveAt(i);
            foreach (var bus in buses)
                bus.Skip(stereo.Length / 2);
            for (var i = 0; i < stereo.Length; i++)
                stereo[i] = Soften(stereo[i] * whole.At(i / 2));
            whole.Skip(stereo.Length / 2);
        }
    }

    internal void Start(
        SoundEntry entry,
        float pitch,
        float fadeSeconds,
        Placement placement,
        double fromSeconds = 0,
        float volume = 1
    )
    {
        lock (gate)
        {
            var same = 0;
            Voice? oldest = null;
            foreach (var voice in voices)
            {
                if (voice.Entry != entry || voice.IsEnding)
                    continue;
                same++;
                oldest ??= voice;
            }
            if (entry.Loops && same > 0)
                return;
            if (same == MostAlike)
                oldest!.End(Ramp);
            if (secondsLeftAt.Remove(entry, out var seconds))
                (fromSeconds, fadeSeconds) = (seconds, Math.Max(fadeSeconds, entry.Release));
            voices.Add(
                new Voice(entry, pitch, fadeSeconds, placement, fromSeconds) { Level = new(volume) }
            );
        }
    }

    /// <summary>Turns what plays of one sound up or down; it runs on while it is silent.</summary>
    internal void SetVolume(SoundEntry entry, float volume, float seconds)
    {
        lock (gate)
            foreach (var voice in voices)
                if (voice.Entry == entry)
                    voice.Level.To(volume, seconds);
    }

    internal void Stop(SoundEntry entry, float fadeSeconds)
    {
        lock (gate)
            foreach (var voice in voices)
            {
                if (voice.Entry != entry)
                    continue;
                if (entry.IsTune && !voice.IsEnding)
                    secondsLeftAt[entry] = voice.Seconds;
                voice.End(Math.Max(Ramp, fadeSeconds));
            }
    }

    // Straight up to 0.8, then bent towards 1: loud moments round off instead of breaking.
    private static float Soften(float sample)
    {
        const float knee = 0.8f;
        var size = MathF.Abs(sample);
        return size <= knee
            ? sample
            : MathF.CopySign(1 - (1 - knee) * MathF.Exp((knee - size) / (1 - knee)), sample);
    }

    private sealed class Voice
    {
        private readonly float pitch;
        private readonly Placement placement;
        private readonly Glide fade;
        private double at;

        public Voice(
            SoundEntry entry,
            float pitch,
            float fadeSeconds,
            Placement placement,
            double fromSeconds
        )
        {
            Entry = entry;
            this.pitch = pitch;
            this.placement = placement;
            at = fromSeconds * SoundClip.Rate;
            // A loop, and a clip that is jumped into, may begin in the middle of a swing.
            fadeSeconds = entry.Loops || at > 0 ? Math.Max(Ramp, fadeSeconds) : fadeSeconds;
            fade = new Glide(fadeSeconds > 0 ? 0 : 1);
            fade.To(1, fadeSeconds);
        }

        public SoundEntry Entry { get; }

        public required Glide Level { get; init; }

        public bool IsEnding { get; private set; }

        /// <summary>How far into its clip it is.</summary>
        public double Seconds => at / SoundClip.Rate;

        public void End(float seconds)
        {
            if (IsEnding)
                return;
            IsEnding = true;
            fade.To(0, seconds);
        }

        /// <summary>False once nothing is left to hear.</summary>
        public bool Add(Span<float> stereo, Glide bus, bool waits)
        {
            if (!waits && !Entry.Clip.IsCompletedSuccessfully)
                return !IsEnding;
            var clip = Entry.Clip.GetAwaiter().GetResult();
            var left = placement.Left;
            var right = placement.Right;
            for (var i = 0; i < stereo.Length / 2; i++)
            {
                var place = (int)at;
                if (place >= clip.Length)
                {
                    if (!Entry.Loops)
                        return false;
                    at -= clip.Length;
                    place = (int)at;
                }
                var next =
                    place + 1 < clip.Length ? place + 1
                    : Entry.Loops ? 0
                    : place;
                var (l, r) = clip.At(place);
                var (l2, r2) = clip.At(next);
                var between = (float)(at - place);
                var volume = fade.At(i) * Level.At(i) * bus.At(i);
                stereo[i * 2] += (l + (l2 - l) * between) * volume * left;
                stereo[i * 2 + 1] += (r + (r2 - r) * between) * volume * right;
                at += pitch;
            }
            fade.Skip(stereo.Length / 2);
            Level.Skip(stereo.Length / 2);
            return !IsEnding || fade.At(0) > 0;
        }
    }

    /// <summary>A volume on its way from one value to another.</summary>
    private sealed class Glide(float value)
    {
        private float now = value;
        private float goal = value;
        private float step;

        public void To(float target, float seconds)
        {
            goal = target;
            step = seconds <= 0 ? 0 : (goal - now) / (seconds * SoundClip.Rate);
            if (step == 0)
                now = goal;
        }

        public float At(int ahead) =>
            step switch
            {
                0 => now,
                > 0 => MathF.Min(goal, now + step * ahead),
                _ => MathF.Max(goal, now + step * ahead),
            };

        public void Skip(int moments)
        {
            now = At(moments);
            if (now == goal)
                step = 0;
        }
    }
}

/// <summary>How loud a sound is on either side.</summary>
internal readonly record struct Placement(float Left, float Right)
{
    public static readonly Placement Middle = new(1, 1);
}
