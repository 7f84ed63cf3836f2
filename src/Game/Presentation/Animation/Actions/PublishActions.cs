using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Presentation.Animation.Actions;

/// <summary>Publishes a new event of a type known to <see cref="NamedEvents"/>.</summary>
public sealed class PublishEvent : StateMachineAction
{
    public string EventName { get; init; } = "";

    public override void Execute(StateMachineActionObject step)
    {
        if (NamedEvents.Make(EventName) is { } made)
            Container.Current.Resolve<IEventSystem>().Publish(made);
    }
}

/// <summary>Tells the game that the animator got here.</summary>
public sealed class PublishState : StateMachineAction
{
    public override void Execute(StateMachineActionObject step) =>
        Container
            .Current.Resolve<IEventSystem>()
            .Publish(
                new AnimatorStateEvent
                {
                    Animator = step.Animator,
                    PathHash = step.PathHash,
                    StateInfo = step.StateInfo,
                    LayerIndex = step.LayerIndex,
                    State = step.State,
                }
            );
}

public sealed class PlayAudio : StateMachineAction
{
    public string EventName { get; init; } = "";

    public AudioOptions Options { get; init; }

    public override void Execute(StateMachineActionObject step)
    {
        var own = step.Animator.Get<AnimationEvents>();
        Container
            .Current.Resolve<IEventSystem>()
            .Publish(
                new AudioEvent
                {
                    EventName = own?.AudioPrefix + EventName + own?.AudioSuffix,
                    Options = Options,
                    Target = step.Animator,
                }
            );
    }
}

/// <summary>The events that controllers may publish by name.</summary>
public static class NamedEvents
{
    private static readonly Dictionary<string, Func<object>> Makers = [];

    public static void Register<T>()
        where T : class, new()
    {
        lock (Makers)
            Makers[typeof(T).Name] = static () => new T();
    }

    internal static object? Make(string name)
    {
        lock (Makers)
            return Makers.GetValueOrDefault(name)?.Invoke();
    }
}
