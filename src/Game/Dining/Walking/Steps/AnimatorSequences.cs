using Saucepan.Engine.Animation;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Walking.Steps;

/// <summary>Waits until the walker's animator reports a state or a machine, and then a little longer.</summary>
public abstract class WaitForAnimatorSequence(AnimatorState moment, double seconds) : WalkerSequence
{
    /// <summary>The full path: "Body.AfterMeal.Pay".</summary>
    public required string StatePath { get; init; }

    public int StateHash => Animator.Hash(StatePath);

    protected override Sequence Build(StepRun run) =>
        Timer(seconds, () => run.WaitForState(moment, StateHash));
}

public sealed class WaitForAnimatorStateEnterSequence()
    : WaitForAnimatorSequence(AnimatorState.Enter, .75);

public sealed class WaitForAnimatorStateExitSequence()
    : WaitForAnimatorSequence(AnimatorState.Exit, .5);

public sealed class WaitForAnimatorStateMachineEnterSequence()
    : WaitForAnimatorSequence(AnimatorState.Enter, .5);

public sealed class WaitForAnimatorStateMachineExitSequence()
    : WaitForAnimatorSequence(AnimatorState.Exit, .5);

/// <summary>Plays a state and waits until it is left.</summary>
public sealed class PlayAnimationSequence : WalkerSequence
{
    /// <summary>The state's full path.</summary>
    public required string AnimationName { get; init; }

    public int AnimationHash => Animator.Hash(AnimationName);

    protected override Sequence Build(StepRun run) =>
        Timer(
            .5,
            () =>
            {
                run.WaitForState(AnimatorState.Exit, AnimationHash);
                run.Animator.Play(AnimationHash);
            }
        );
}

public sealed class SetAnimatorBool : WalkerSequence
{
    public required string ParameterName { get; init; }

    public bool Value { get; init; }

    public int ParameterHash => Animator.Hash(ParameterName);

    protected override Sequence Build(StepRun run) =>
        Timer(0, () => run.Animator.SetBool(ParameterHash, Value));
}

/// <summary>The clip itself carries the walker onto the chair.</summary>
public sealed class SitSequence : WalkerSequence
{
    public int SeatPosition { get; init; }

    protected override Sequence Build(StepRun run) =>
        Timer(
            .5,
            () =>
            {
                var animator = run.Animator;
                run.WaitForState(
                    AnimatorState.Exit,
                    CharacterStates.Sit,
                    () => animator.Travels = false
                );
                animator.SetBool(AnimatorParameters.Walking, false);
                animator.SetInt(AnimatorParameters.SeatPosition, SeatPosition);
                animator.Travels = true;
                animator.SetBool(AnimatorParameters.Sitting, true);
            }
        );
}

/// <summary>The clip itself carries the walker off the chair.</summary>
public sealed class StandSequence : WalkerSequence
{
    protected override Sequence Build(StepRun run) =>
        Timer(
            .5,
            () =>
            {
                var animator = run.Animator;
                run.WaitForState(
                    AnimatorState.Exit,
                    CharacterStates.Stand,
                    () => animator.Travels = false
                );
                animator.Travels = true;
                animator.SetBool(AnimatorParameters.Sitting, false);
            }
        );
}
