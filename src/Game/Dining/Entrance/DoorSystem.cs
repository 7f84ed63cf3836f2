/*
 * Opens and closes each door by taps and by the guests' changes of state. Both ways only write the
 * door's IsOpen; one subscription to that value moves the animator and publishes DoorOpenedEvent.
 * OpensFor turns a guest's change into open, closed or no change, and looks at the states of the
 * whole group before it lets guests out or shuts the door behind them.
 */
using Saucepan.Engine.Animation;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Entrance;

/// <summary>The child opens the door for the guests. It closes when they order, and lets them out by itself.</summary>
public sealed class DoorSystem : SystemBehaviour
{
    /// <summary>The door finishes its swing before it takes another tap.</summary>
    private const double SecondsBetweenTaps = 1.083;

    private Group doors = null!;
    private Group characters = null!;

    /// <summary>
    /// Evaluated anew at each use, so the rules below see the states of that moment.
    /// </summary>
    private IEnumerable<CharacterState> States =>
        characters.Entities.Select(static entity =>
            entity.Require<CharacterComponent>().State.Value
        );

    protected override void OnInitialize()
    {
        doors = CreateGroup(
            typeof(ViewComponent),
            typeof(Animator),
            typeof(InteractableComponent),
            typeof(DoorComponent)
        );
        characters = CreateGroup(typeof(CharacterComponent));
    }

    protected override void OnEnable() => ForEach(doors, SetUpDoor);

    private void SetUpDoor(IEntity entity)
    {
        var view = entity.Require<ViewComponent>();
        var animator = entity.Require<Animator>();
        var door = entity.Require<DoorComponent>();
        // Each door has its own, and the infinity lets the first tap through.
        var clickTime = double.NegativeInfinity;
        entity
            .Require<InteractableComponent>()
            .Clicks()
            .Where(_ => World.Clock.Seconds >= clickTime + SecondsBetweenTaps)
            .Where(_ => !door.IsOpen.Value || !States.Any(IsPassing))
            .Subscribe(_ =>
            {
                // Only a tap that counts starts the wait: after one at 10 seconds, the next is
                // taken from 11.083 on. Moves caused by guests do not touch it.
                clickTime = World.Clock.Seconds;
                door.IsOpen.Value = !door.IsOpen.Value;
            })
            .AddTo(Disposer, view);
        // Writing the same value again, as happens below when the answer is null, neither replays
        // the swing nor repeats the event.
        door.IsOpen.DistinctUntilChanged()
            .Subscribe(isOpen =>
            {
                animator.SetBool(AnimatorParameters.IsOpen, isOpen);
                if (isOpen)
                    EventSystem.Publish(new DoorOpenedEvent());
            })
            .AddTo(Disposer, view);
        // With one guest Leaving and another Sitting the door stays as it is. It opens once the
        // second is Leaving too, and closes when the last goes from Leaving to Patrolling.
        characters
            .Follow(static character =>
                character.Require<CharacterComponent>().State.DistinctUntilChanged().Pairwise()
            )
            .Subscribe(change => door.IsOpen.Value = OpensFor(change) ?? door.IsOpen.Value)
            .AddTo(Disposer, view);
    }

    /// <summary>
    /// Somebody may be in the doorway in these states, so an open door refuses a tap; a closed one
    /// can still be opened.
    /// </summary>
    private static bool IsPassing(CharacterState state) =>
        state is CharacterState.Entering or CharacterState.Leaving;

    /// <summary>Null: the door stays as it is.</summary>
    private bool? OpensFor((CharacterState Previous, CharacterState Current) change) =>
        change switch
        {
            (_, CharacterState.Ordering) => false,
            (_, CharacterState.Leaving)
                when States.All(static state =>
                    state == CharacterState.Patrolling || IsPassing(state)
                ) => true,
            (CharacterState.Leaving, CharacterState.Patrolling)
                when States.All(static state => state == CharacterState.Patrolling) => false,
            _ => null,
        };
}
