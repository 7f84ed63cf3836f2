using Saucepan.Engine.Objects;

namespace Saucepan.Game.Presentation.Animation;

// Each hands its authored values to its calls when a button or a clip says so.

public sealed class SetAnimatorBoolBehaviour : ComponentBehaviour
{
    [Persistent]
    public List<AnimatorBool> parameters { get; set; } = [];

    [Persistent]
    public AnimatorSetBoolEvent delegates { get; set; } = [];

    public void Execute()
    {
        foreach (var parameter in parameters)
            delegates.Invoke(parameter.ParameterHash, parameter.Value);
    }
}

public sealed class SetAnimatorFloatBehaviour : ComponentBehaviour
{
    [Persistent]
    public List<AnimatorFloat> parameters { get; set; } = [];

    [Persistent]
    public AnimatorSetFloatEvent delegates { get; set; } = [];

    public void Execute()
    {
        foreach (var parameter in parameters)
            delegates.Invoke(parameter.ParameterHash, parameter.Value);
    }
}

public sealed class SetAnimatorIntBehaviour : ComponentBehaviour
{
    /// <summary>Each value has calls of its own.</summary>
    [Persistent]
    public AnimatorIntDelegateTable actions { get; set; } = [];

    public void Execute()
    {
        foreach (var (parameter, calls) in actions)
            calls.Invoke(parameter.ParameterHash, parameter.Value);
    }
}

/// <summary>Offered to authored content, which has found no use for it: it does nothing.</summary>
public sealed class SetAnimatorTriggerBehaviour : ComponentBehaviour
{
    [Persistent]
    public AnimatorSetTriggerEvent SetTrigger { get; set; } = [];

    public void Execute() { }
}
