using Saucepan.Engine.Animation;

namespace Saucepan.Game.Presentation.Animation.Actions;

/// <summary>The step of an animator's life that an action is run for.</summary>
public readonly record struct StateMachineActionObject(
    Animator Animator,
    StateInfo StateInfo,
    int LayerIndex,
    int PathHash,
    AnimatorState State
);

/// <summary>
/// Something a controller does by itself. One action serves every animator with that controller, so what it remembers
/// is common to all.
/// </summary>
public abstract class StateMachineAction
{
    public virtual void Execute(StateMachineActionObject step) { }
}

/// <summary>A game rule that controllers may run.</summary>
public abstract class DelegateAction
{
    public abstract void Execute(object data);

    /// <summary>An action that runs often overrides this, so that the step is not boxed.</summary>
    public virtual void Execute(StateMachineActionObject step) => Execute((object)step);
}

public sealed class ExecuteDelegateAction : StateMachineAction
{
    public DelegateAction? DelegateAction { get; init; }

    public override void Execute(StateMachineActionObject step) => DelegateAction?.Execute(step);
}
