using Saucepan.Engine.Animation;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Animation.Actions;

/// <summary>Sets a whole number.</summary>
public class SetAnimatorParameter : StateMachineAction
{
    public string ParameterName { get; init; } = "";

    public int Value { get; init; }

    public int ParameterHash => Animator.Hash(ParameterName);

    public override void Execute(StateMachineActionObject step) =>
        step.Animator.SetInt(ParameterHash, Value);
}

/// <summary>In spite of its name it sets a whole number, as controllers made with it expect.</summary>
public sealed class SetFloatParameter : SetAnimatorParameter;

public sealed class SetBoolParameter : StateMachineAction
{
    public string ParameterName { get; init; } = "";

    public bool Value { get; init; }

    public override void Execute(StateMachineActionObject step) =>
        step.Animator.SetBool(Animator.Hash(ParameterName), Value);
}

/// <summary>Sets a whole number by chance.</summary>
public sealed class SetIntParameter : StateMachineAction
{
    public string ParameterName { get; init; } = "";

    public RangedInt RangedValue { get; init; }

    public override void Execute(StateMachineActionObject step) =>
        step.Animator.SetInt(
            Animator.Hash(ParameterName),
            RangedValue.Draw(step.Animator.World.Looks)
        );
}

/// <summary>Blends layers in and out.</summary>
public sealed class SetLayerWeights : StateMachineAction
{
    /// <summary>In the order of the layers; a negative one leaves its layer alone.</summary>
    public List<float> LayerWeights { get; init; } = [];

    public float blendTime { get; init; }

    public override void Execute(StateMachineActionObject step)
    {
        var animator = step.Animator;
        for (var i = 0; i < LayerWeights.Count; i++)
        {
            var layer = i;
            if (LayerWeights[i] >= 0)
                ValueTween
                    .Of(
                        animator.GetLayerWeight(i),
                        LayerWeights[i],
                        blendTime,
                        weight => animator.SetLayerWeight(layer, weight)
                    )
                    .EndingWith(animator);
        }
    }
}

/// <summary>Chooses among the states of a machine, by turns or by chance.</summary>
public sealed class SelectSubState : StateMachineAction
{
    public int ChildStates { get; init; }

    public string ParameterName { get; init; } = "";

    public bool IsRandom { get; init; }

    /// <summary>The last choice.</summary>
    public int State { get; private set; }

    public override void Execute(StateMachineActionObject step)
    {
        // By turns it also gives the number after the last state; controllers begin anew there.
        State = IsRandom
            ? new RangedInt(0, ChildStates).Draw(step.Animator.World.Looks)
            : (State + 1) % (ChildStates + 1);
        step.Animator.SetInt(Animator.Hash(ParameterName), State);
    }
}
