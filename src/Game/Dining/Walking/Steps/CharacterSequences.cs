using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Characters;

namespace Saucepan.Game.Dining.Walking.Steps;

/// <summary>A step without length that only needs the walker to be a character.</summary>
public abstract class CharacterSequence : WaypointSequence
{
    public sealed override Sequence? GetSequence(
        ISystem system,
        IEntity walkerEntity,
        WaypointComponent target
    ) =>
        Find<CharacterComponent>(walkerEntity, "character component") != null
            ? Timer(0, () => Act(walkerEntity, system.EventSystem))
            : null;

    protected abstract void Act(IEntity character, IEventSystem events);
}

public sealed class SetCharacterStateSequence : CharacterSequence
{
    public CharacterState State { get; init; }

    protected override void Act(IEntity character, IEventSystem events) =>
        character.Require<CharacterComponent>().State.Value = State;
}

public sealed class PublishCharacterPreEnteredRestaurantEvent : CharacterSequence
{
    protected override void Act(IEntity character, IEventSystem events) =>
        events.Publish(new CharacterPreEnteredRestaurantEvent(character));
}

public sealed class PublishCharacterEnteredRestaurantEvent : CharacterSequence
{
    protected override void Act(IEntity character, IEventSystem events) =>
        events.Publish(new CharacterEnteredRestaurantEvent(character));
}

public sealed class PublishCharacterExitedRestaurantEvent : CharacterSequence
{
    protected override void Act(IEntity character, IEventSystem events) =>
        events.Publish(new CharacterExitedRestaurantEvent(character));
}
