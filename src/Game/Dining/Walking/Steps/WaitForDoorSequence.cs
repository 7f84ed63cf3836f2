using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Entrance;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Walking.Steps;

/// <summary>Who comes in waits until a door is open; everybody else passes.</summary>
public sealed class WaitForDoorSequence : WalkerSequence
{
    public bool ShouldKnock { get; init; }

    protected override Sequence Build(StepRun run) => Timer(1, () => WaitForDoor(run));

    // Each run watches the doors by itself, so that the first walker to pass doesn't end the wait of the second.
    private void WaitForDoor(StepRun run)
    {
        var doors = run.System.GroupFactory.Create([typeof(DoorComponent)]);
        var character = run.Entity.GetComponent<CharacterComponent>();
        run.WaitFor(
            doors
                .Follow(static door => door.Require<DoorComponent>().IsOpen)
                .Select(isOpen => isOpen || character?.State.Value != CharacterState.Entering)
                .Do(
                    onNext: passes =>
                        run.Animator.SetBool(AnimatorParameters.Knocking, ShouldKnock && !passes),
                    onDispose: doors.Dispose
                )
                .Where(static passes => passes)
        );
    }
}
