using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Presentation.Enablers;

/// <summary>A command for every object of one kind, carried out some seconds later.</summary>
public sealed record EnablableCommand(
    EnablableType Type,
    AnimatorCommands Command,
    RangedFloat DelayMinMax = default
);

/// <summary>What somebody wants of other objects.</summary>
public sealed class EnablerPreference
{
    public List<EnablableCommand> Enablables { get; init; } = [];
}

public sealed class EnablerPreferenceReactiveProperty(EnablerPreference? initial)
    : ReactiveValue<EnablerPreference?>(initial)
{
    public EnablerPreferenceReactiveProperty()
        : this(null) { }
}

/// <summary>Carries the reactive value itself: what it holds when the event arrives is what counts.</summary>
public sealed record EnablerPreferenceChangedEvent(EnablerPreferenceReactiveProperty Preference)
{
    public bool Tells(EnablableType type, AnimatorCommands command) =>
        Preference.Value?.Enablables.Exists(told => told.Type == type && told.Command == command)
        == true;
}

/// <summary>A tap on the object publishes its preference.</summary>
public sealed class EnablerComponent : ComponentBehaviour
{
    [Persistent]
    public EnablerPreferenceReactiveProperty Preference { get; } = new();
}

/// <summary>A kind that an object answers to, and the animator layer on which it does.</summary>
public readonly record struct Enablable(int EnablableLayer, EnablableType EnablableType);

public sealed class EnablablePreference
{
    public List<Enablable> Types { get; init; } = [];
}

/// <summary>Plays the states it is told to; without a preference it listens to nobody.</summary>
public sealed class EnablableComponent : ComponentBehaviour
{
    [Persistent]
    public EnablablePreference? Preference;

    [Persistent]
    public List<Animator> Animators = [];
}

public static class EnablableHashes
{
    public static readonly int IsEnabled = Animator.Hash("IsEnabled");
}

public static class EnablableStateHashes
{
    public static readonly int Enabling = Animator.Hash(AnimatorCommands.Enabling.AsString());
    public static readonly int Disabling = Animator.Hash(AnimatorCommands.Disabling.AsString());
}
