using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Sounds;

/// <summary>What to do with a sound, or with the mix.</summary>
public enum SoundAction
{
    Play,
    Stop,
    FadeIn,
    FadeOut,

    /// <summary>Drops every preset.</summary>
    ResetDynamicMixer,
    AddPreset,
    RemovePreset,
}

/// <summary>
/// The table of named sounds and the one door to them: somebody posts a name and what to do with it. Unknown names are
/// harmless and logged once.
/// </summary>
public sealed class SoundEvents(World world)
{
    /// <summary>The name that stands for the mix itself, for the preset actions.</summary>
    public const string DynamicMixer = "DynamicMixer";

    private const float FadeSeconds = 1;
    private const float LayerSeconds = 0.4f;

    // Position 0 means "not listed", so nothing real stands there.
    private readonly List<SoundEntry?> entries = [null];
    private readonly Dictionary<string, int> positions = new() { [DynamicMixer] = int.MaxValue };
    private readonly Dictionary<string, MixPreset> presets = [];
    private readonly List<string> activePresets = [];
    private readonly HashSet<string> missed = [];
    private readonly Dictionary<(string Sound, string Parameter), float> parameters = [];
    private readonly List<Mixer> mixers = [];
    private Task making = Task.CompletedTask;

    /// <summary>Where 3D sounds are heard from.</summary>
    internal Transform? Ears { get; set; }

    /// <summary>Everything in the table, in order.</summary>
    public IEnumerable<SoundEntry> Entries => entries.Skip(1)!;

    public IReadOnlyList<string> ActivePresets => activePresets;

    /// <summary>Names that were asked for and are not in the table.</summary>
    public IReadOnlyCollection<string> UnknownNames => missed;

    /// <summary>The player's volumes; presets lie on top.</summary>
    public MixSnapshot Snapshot { get; private set; } = new(1, 1);

    /// <summary>Every post that was carried out, for tests and tools.</summary>
    public event Action<string, SoundAction, object?>? Posted;

    /// <summary>From now on everything is added up in this mixer, too. Without any, the game is silent.</summary>
    public void Connect(Mixer mixer)
    {
        mixers.Add(mixer);
        ApplyVolumes(0);
    }

    public void Add(SoundEntry entry)
    {
        positions.Add(entry.Name, entries.Count);
        entries.Add(entry);
        // Ready before they are wanted, but one after the other: the start of the game needs the other threads.
        if (mixers.Count == 0)
            return;
        foreach (var part in entry.Layers.Select(static layer => layer.Entry).Prepend(entry))
            making = making.ContinueWith(_ => part.Clip, TaskScheduler.Default).Unwrap();
    }

    public void AddPreset(MixPreset preset) => presets.Add(preset.Name, preset);

    /// <summary>The name's position in the table; 0 when it is not listed.</summary>
    public int Find(string name)
    {
        if (positions.TryGetValue(name, out var position))
            return position;
        if (missed.Add(name))
            Log.Warning($"Sounds: nothing is called \"{name}\"");
        return 0;
    }

    /// <summary>
    /// For sounds the parameter may be a component: then it sounds from there. For the mix it is a preset's name.
    /// </summary>
    public void Post(string name, SoundAction action, object? parameter = null)
    {
        var position = Find(name);
        if (position == 0)
            return;
        Posted?.Invoke(name, action, parameter);
        if (name == DynamicMixer)
            Mix(action, parameter as string);
        else
            Play(entries[position]!, action, parameter as Component);
    }

    /// <summary>0 until it is set.</summary>
    public float GetParameter(string name, string parameter) =>
        parameters.GetValueOrDefault((name, parameter));

    /// <summary>Fades the sound's layers in and out. The value also holds for every later start.</summary>
    public void SetParameter(string name, string parameter, float value)
    {
        parameters[(name, parameter)] = value;
        if (entries.ElementAtOrDefault(Find(name)) is { } entry)
            foreach (var layer in entry.Layers)
            foreach (var mixer in mixers)
                mixer.SetVolume(layer.Entry, VolumeOf(layer, entry), LayerSeconds);
    }

    private float VolumeOf(SoundLayer layer, SoundEntry entry) =>
        GetParameter(entry.Name, layer.Parameter) >= layer.From ? 1 : 0;

    private void Play(SoundEntry entry, SoundAction action, Component? source)
    {
        switch (action)
        {
            case SoundAction.Play:
                Start(entry, 0, source);
                break;
            case SoundAction.FadeIn:
                Start(entry, FadeSeconds, source);
                break;
            case SoundAction.Stop:
                End(entry, entry.Release);
                break;
            case SoundAction.FadeOut:
                End(entry, FadeSeconds);
                break;
        }
    }

    private void Start(SoundEntry entry, float fadeSeconds, Component? source)
    {
        var pitch = 1 + entry.PitchSpread * (world.Looks.NextSingle() * 2 - 1);
        var placement = Place(source);
        foreach (var mixer in mixers)
        {
            mixer.Start(entry, pitch, fadeSeconds, placement);
            foreach (var layer in entry.Layers)
                mixer.Start(
                    layer.Entry,
                    pitch,
                    fadeSeconds,
                    placement,
                    volume: VolumeOf(layer, entry)
                );
        }
    }

    /// <summary>For an <see cref="AudioSource"/>, whose clips are not in the table.</summary>
    internal void StartAt(SoundEntry entry, double seconds)
    {
        foreach (var mixer in mixers)
            mixer.Start(entry, 1, 0, Placement.Middle, seconds);
    }

    internal void End(SoundEntry entry, float fadeSeconds)
    {
        foreach (var mixer in mixers)
            mixer.Stop(entry, fadeSeconds);
        foreach (var layer in entry.Layers)
            End(layer.Entry, fadeSeconds);
    }

    private Placement Place(Component? source)
    {
        if (!source.IsAlive() || !Ears.IsAlive())
            return Placement.Middle;
        var way = Ears.InverseTransformPoint(source.Transform.Position);
        var distance = way.Length();
        // Full up to three metres, which is across the table; then softer, but still over the music.
        var volume = Math.Clamp(3 / distance, 0.5f, 1);
        var side = distance < 0.01f ? 0 : way.X / distance * 0.6f;
        return new(volume * MathF.Min(1, 1 - side), volume * MathF.Min(1, 1 + side));
    }

    private void Mix(SoundAction action, string? preset)
    {
        if (action == SoundAction.ResetDynamicMixer)
            activePresets.Clear();
        else if (preset == null || !presets.ContainsKey(preset))
            return;
        else if (action == SoundAction.RemovePreset)
            activePresets.Remove(preset);
        else if (action == SoundAction.AddPreset && !activePresets.Contains(preset))
            activePresets.Add(preset);
        ApplyVolumes(0.5f);
    }

    /// <summary>Blends to another snapshot of the buses' volumes.</summary>
    public void TransitionTo(MixSnapshot target, float seconds)
    {
        Snapshot = target;
        ApplyVolumes(seconds);
    }

    private void ApplyVolumes(float seconds)
    {
        var (music, effects) = (Snapshot.Music, Snapshot.Effects);
        foreach (var name in activePresets)
            (music, effects) = (music * presets[name].Music, effects * presets[name].Effects);
        foreach (var mixer in mixers)
        {
            mixer.SetVolume(SoundBus.Music, music, seconds);
            mixer.SetVolume(SoundBus.Effects, effects, seconds);
        }
    }
}

/// <summary>Volumes of the buses that replace each other: the player's sound settings.</summary>
public sealed record MixSnapshot(float Music, float Effects);

/// <summary>Volumes laid over the snapshot while the preset is active.</summary>
public sealed record MixPreset(string Name, float Music, float Effects);
