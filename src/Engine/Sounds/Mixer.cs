namespace Saucepan.Engine.Sounds;

/// <summary>
/// Adds up what sounds right now. The game starts and stops voices; the loudspeakers' thread, or a recording, asks for
/// the sum.
/// </summary>
public sealed class Mixer
{
    // Long enough not to click, short enough to count as at once.
    private const float Ramp = 0.02f;

    private readonly Lock gate = new();
    private readonly List<Voice> voices = [];
    private readonly Glide[] buses = [new(1), new(1)];

    /// <summary>How many voices sound.</summary>
    public int VoiceCount
    {
        get
        {
            lock (gate)
                return voices.Count;
        }
    }

    /// <summary>Turns a bus up or down over some time.</summary>
    public void SetVolume(SoundBus bus, float volume, float seconds)
    {
        lock (gate)
            buses[(int)bus].To(volume, seconds);
    }

    /// <summary>Writes the next moments, left and right one after the other.</summary>
    public void Render(Span<float> stereo)
    {
        stereo.Clear();
        lock (gate)
        {
            for (var i = voices.Count - 1; i >= 0; i--)
                if (!voices[i].Add(stereo, buses[(int)voices[i].Entry.Bus]))
                    voices.RemoveAt(i);
            foreach (var bus in buses)
                bus.Skip(stereo.Length / 2);
        }
        foreach (ref var sample in stereo)
            sample = Soften(sample);
    }

    internal void Start(
        SoundEntry entry,
        SoundClip clip,
        float pitch,
        float fadeSeconds,
        Placement placement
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
            if (same >= entry.Voices)
                oldest!.End(Ramp);
            voices.Add(new Voice(entry, clip, pitch, fadeSeconds, placement));
        }
    }

    internal void Stop(SoundEntry entry, float fadeSeconds)
    {
        lock (gate)
            foreach (var voice in voices)
                if (voice.Entry == entry)
                    voice.End(Math.Max(Ramp, fadeSeconds));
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
        private readonly SoundClip clip;
        private readonly float pitch;
        private readonly Placement placement;
        private readonly Glide fade;
        private double at;

        public Voice(
            SoundEntry entry,
            SoundClip clip,
            float pitch,
            float fadeSeconds,
            Placement placement
        )
        {
            Entry = entry;
            this.clip = clip;
            this.pitch = pitch;
            this.placement = placement;
            fade = new Glide(fadeSeconds > 0 ? 0 : 1);
            fade.To(1, fadeSeconds);
        }

        public SoundEntry Entry { get; }

        public bool IsEnding { get; private set; }

        public void End(float seconds)
        {
            if (IsEnding)
                return;
            IsEnding = true;
            fade.To(0, seconds);
        }

        /// <summary>False once nothing is left to hear.</summary>
        public bool Add(Span<float> stereo, Glide bus)
        {
            var left = Entry.Volume * placement.Left;
            var right = Entry.Volume * placement.Right;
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
                var volume = fade.At(i) * bus.At(i);
                stereo[i * 2] += (l + (l2 - l) * between) * volume * left;
                stereo[i * 2 + 1] += (r + (r2 - r) * between) * volume * right;
                at += pitch;
            }
            fade.Skip(stereo.Length / 2);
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
