namespace Saucepan.Engine.Tweens;

/// <summary>
/// Tweens one after another. Each step begins with what its forerunner left of the tick, so nothing is lost between
/// them; steps without length run too, in order.
/// </summary>
public sealed class Sequence : Tween
{
    private readonly List<Step> steps = [];
    private int current;
    private double began;

    public override double Duration
    {
        get
        {
            var sum = 0.0;
            for (var i = 0; i < steps.Count; )
                sum += LengthFrom(i, out i);
            return sum;
        }
    }

    /// <summary>Runs after everything so far.</summary>
    public Sequence Append(Tween tween) => Add(tween, together: false);

    /// <summary>Runs together with the step appended last.</summary>
    public Sequence Join(Tween tween) => Add(tween, together: true);

    /// <summary>Calls it when everything so far is over.</summary>
    public Sequence Append(Action call) => Append(new Stay(0).OnStart(call));

    /// <summary>A rest after everything so far.</summary>
    public Sequence Wait(double seconds) => Append(new Stay(seconds));

    private protected override double Run(double seconds)
    {
        while (current < steps.Count)
        {
            var length = LengthFrom(current, out var next);
            for (var i = current; i < next; i++)
            {
                var tween = steps[i].Tween;
                tween.AdvanceTo(seconds - began);
                if (IsHeld)
                    return began + tween.Time;
            }
            if (seconds - began < length - Slack)
                break;
            began += length;
            current = next;
        }
        return seconds;
    }

    private protected override void End()
    {
        if (IsOver)
            return;
        base.End();
        foreach (var step in steps)
            step.Tween.Kill();
    }

    private Sequence Add(Tween tween, bool together)
    {
        tween.Enter(this);
        steps.Add(new(tween, together));
        return this;
    }

    /// <summary>How long the tweens that run together from here take; where the next ones stand.</summary>
    private double LengthFrom(int index, out int next)
    {
        var length = steps[index].Tween.Length;
        for (next = index + 1; next < steps.Count && steps[next].Together; next++)
            length = Math.Max(length, steps[next].Tween.Length);
        return length;
    }

    private readonly record struct Step(Tween Tween, bool Together);

    private sealed class Stay(double seconds) : Tween
    {
        public override double Duration => seconds;

        private protected override double Run(double time) => time;
    }
}
