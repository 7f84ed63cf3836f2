namespace Saucepan.Engine.Sounds;

/// <summary>What a sound counts as, for the volume settings.</summary>
public enum SoundBus
{
    Effects,
    Music,

    /// <summary>No setting and no preset turns it down.</summary>
    Direct,
}

/// <summary>One line of the sound table: how a named sound is made and played.</summary>
public sealed class SoundEntry(string name, Func<SoundClip> make)
{
    /// <summary>For a clip that is there already.</summary>
    internal SoundEntry(string name, SoundClip ready)
        : this(name, () => ready) => clip = new(Task.FromResult(ready));

    public string Name { get; } = name;

    public SoundBus Bus { get; init; }

    /// <summary>Plays until it is stopped. Asking again for a loop that runs changes nothing.</summary>
    public bool Loops { get; init; }

    /// <summary>Goes on where it was stopped, so that the later parts of a long tune are heard, too.</summary>
    public bool IsTune { get; init; }

    /// <summary>Seconds that it takes to die away when it is stopped.</summary>
    public float Release { get; init; }

    /// <summary>Each time up to this share higher or lower, so that a row of equal sounds stays alive.</summary>
    public float PitchSpread { get; init; }

    /// <summary>Sounds that start and stop with this one, and are heard while a parameter is high enough.</summary>
    public IReadOnlyList<SoundLayer> Layers { get; init; } = [];

    /// <summary>Made when it is first wanted, on another thread: some tunes take a while.</summary>
    public Task<SoundClip> Clip => clip.Value;

    private readonly Lazy<Task<SoundClip>> clip = new(() => Task.Run(make));
}

/// <summary>Is heard while the named parameter of its sound is at least <paramref name="From"/>.</summary>
public sealed record SoundLayer(string Parameter, float From, SoundEntry Entry);
