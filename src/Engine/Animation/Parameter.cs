namespace Saucepan.Engine.Animation;

/// <summary>What a parameter holds. All of them are kept as floats.</summary>
public enum ParameterKind
{
    Float,
    Int,
    Bool,

    /// <summary>Falls back by itself once a transition has used it.</summary>
    Trigger,
}

/// <summary>A value through which the game steers a controller. Its members are the conditions of transitions.</summary>
public sealed class Parameter(string name, ParameterKind kind, float initial, int index)
{
    public string Name { get; } = name;

    public int Hash { get; } = Animator.Hash(name);

    public ParameterKind Kind { get; } = kind;

    public float Initial { get; } = initial;

    public Condition IsOn => IsNot(0);

    public Condition IsOff => Is(0);

    internal int Index { get; } = index;

    public Condition Is(float value) => new(this, Comparison.Is, value);

    public Condition IsNot(float value) => new(this, Comparison.IsNot, value);

    public Condition Above(float value) => new(this, Comparison.Above, value);

    public Condition Below(float value) => new(this, Comparison.Below, value);
}

internal enum Comparison
{
    Is,
    IsNot,
    Above,
    Below,
}

/// <summary>What must hold of a parameter before a transition is taken.</summary>
public readonly struct Condition
{
    private readonly Comparison comparison;
    private readonly float value;

    internal Condition(Parameter parameter, Comparison comparison, float value) =>
        (Parameter, this.comparison, this.value) = (parameter, comparison, value);

    internal Parameter Parameter { get; }

    internal bool Holds(float[] values)
    {
        var current = values[Parameter.Index];
        return comparison switch
        {
            Comparison.Is => current == value,
            Comparison.IsNot => current != value,
            Comparison.Above => current > value,
            _ => current < value,
        };
    }
}
