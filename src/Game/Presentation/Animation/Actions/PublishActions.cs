/*
 * Lets animator states speak to the rest of the game: each action here turns the step it is given
 * into an event and publishes it through the container's event system. The event is an instance of
 * a class chosen by name, a description of the animator's state, or a request for a sound.
 */
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Presentation.Animation.Actions;

/// <summary>Publishes a new event of the named class. An unknown name publishes nothing.</summary>
public sealed class PublishEvent : StateMachineAction
{
    private readonly Type? eventType;

    /// <summary>The bare name of one of the game's own classes, or the full name of any other.</summary>
    public string EventName
    {
        get;
        // The type is looked up once, when the name is set, so that Execute needn't search the
        // assemblies each time.
        init => (field, eventType) = (value, Find(value));
    } = "";

    public override void Execute(StateMachineActionObject step)
    {
        if (eventType != null)
            Container.Current.Resolve<IEventSystem>().Publish(Activator.CreateInstance(eventType));
    }

    /// <summary>
    /// The game's public types come first, so they win over a type of the same name elsewhere. A
    /// candidate without a public parameterless constructor is passed over, because Execute creates
    /// the event without arguments. The empty name is kept from GetType, which would throw on it.
    /// </summary>
    private static Type? Find(string name) =>
        typeof(PublishEvent)
            .Assembly.GetExportedTypes()
            .Where(type => type.Name == name)
            .Concat(
                AppDomain
                    .CurrentDomain.GetAssemblies()
                    .Select(assembly => name == "" ? null : assembly.GetType(name))
            )
            .FirstOrDefault(static type => type?.GetConstructor([]) != null);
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
        // An animator without AnimationEvents plays the bare name, as null adds nothing to a
        // string. With the prefix "Cat_", the name "Jump" and no suffix, the event is "Cat_Jump".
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
