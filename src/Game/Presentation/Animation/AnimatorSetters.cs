using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Animation;

// Authored values for animators, and the calls that bring them there: usually an animator's own SetBool, SetInt …

[Persistent]
public sealed class AnimatorBool
{
    [Persistent]
    public string ParameterName { get; set; } = "";

    [Persistent]
    public bool Value { get; set; }

    public int ParameterHash => Animator.Hash(ParameterName);
}

[Persistent]
public sealed class AnimatorFloat
{
    [Persistent]
    public string ParameterName { get; set; } = "";

    [Persistent]
    public float Value { get; set; }

    public int ParameterHash => Animator.Hash(ParameterName);
}

[Persistent]
public sealed class AnimatorInt
{
    [Persistent]
    public string ParameterName { get; set; } = "";

    [Persistent]
    public int Value { get; set; }

    public int ParameterHash => Animator.Hash(ParameterName);
}

/// <summary>The values that a toggle goes through.</summary>
[Persistent]
public sealed class AnimatorIntToggle
{
    [Persistent]
    public string ParameterName { get; set; } = "";

    [Persistent]
    public List<int> Values { get; set; } = [];

    [Persistent]
    public Animator? TargetAnimator { get; set; }

    public int ParameterHash => Animator.Hash(ParameterName);
}

public sealed class AnimatorSetBoolEvent : List<Action<int, bool>>
{
    public void Invoke(int parameter, bool value) => ForEach(call => call(parameter, value));
}

public sealed class AnimatorSetFloatEvent : List<Action<int, float>>
{
    public void Invoke(int parameter, float value) => ForEach(call => call(parameter, value));
}

public sealed class AnimatorSetIntEvent : List<Action<int, int>>
{
    public void Invoke(int parameter, int value) => ForEach(call => call(parameter, value));
}

public sealed class AnimatorSetTriggerEvent : List<Action<string>>;

public sealed class AnimatorIntDelegateTable
    : SerializableDictionary<AnimatorInt, AnimatorSetIntEvent>;

public sealed class AnimatorToggleIntDelegateTable
    : SerializableDictionary<AnimatorIntToggle, AnimatorSetIntEvent>;
