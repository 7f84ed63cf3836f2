namespace Saucepan.Engine.Animation;

/// <summary>A way from one state to the next.</summary>
public sealed class Transition
{
    private readonly Condition[] conditions;

    internal Transition(StateNode? target, Condition[] conditions)
    {
        Target = target;
        this.conditions = conditions;
        Share = conditions.Length == 0 ? 1 : 0;
    }

    /// <summary>None leads out of the machine.</summary>
    internal StateNode? Target { get; }

    /// <summary>Seconds in which one pose melts into the other.</summary>
    internal float Blend { get; private set; } = 0.15f;

    /// <summary>How much of the clip must have been seen before.</summary>
    internal float Share { get; private set; }

    public Transition Blending(float seconds)
    {
        Blend = seconds;
        return this;
    }

    /// <summary>Not before this share of the clip was seen: 1 is its end.</summary>
    public Transition After(float share)
    {
        Share = share;
        return this;
    }

    internal bool HasTrigger =>
        Array.Exists(conditions, static c => c.Parameter.Kind == ParameterKind.Trigger);

    internal bool LeadsTo(State state)
    {
        for (StateNode? node = state; node != null; node = node.Machine)
            if (node == Target)
                return true;
        return false;
    }

    internal bool IsOpen(float[] values)
    {
        foreach (var condition in conditions)
            if (!condition.Holds(values))
                return false;
        return true;
    }

    internal void UseTriggers(float[] values)
    {
        foreach (var condition in conditions)
            if (condition.Parameter.Kind == ParameterKind.Trigger)
                values[condition.Parameter.Index] = 0;
    }
}
