using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Eating;

namespace Saucepan.Game.Dining.Characters;

/// <summary>The customers from the moment they are let in until they are out of the door.</summary>
public sealed class CurrentCustomers : Group
{
    public override IReadOnlyList<GroupPredicate> Predicates { get; } =
    [
        static entity =>
            entity
                .Require<CharacterComponent>()
                .State.Select(static state => state >= CharacterState.Entering),
    ];

    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components =
        [
            typeof(CharacterComponent),
            typeof(CustomerComponent),
            typeof(EaterComponent),
        ];
        base.Initialize(eventSystem, poolManager);
    }
}

/// <summary>The customers who are here to stay a while: not those who are leaving.</summary>
public sealed class SeatedCustomers : Group
{
    public override IReadOnlyList<GroupPredicate> Predicates { get; } =
    [
        static entity =>
            entity
                .Require<CharacterComponent>()
                .State.Select(static state =>
                    state is >= CharacterState.Entering and <= CharacterState.Feeding
                ),
    ];

    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components =
        [
            typeof(CharacterComponent),
            typeof(CustomerComponent),
            typeof(EaterComponent),
            typeof(Animator),
        ];
        base.Initialize(eventSystem, poolManager);
    }
}
