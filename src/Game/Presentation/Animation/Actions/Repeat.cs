using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Presentation.Animation.Actions;

/// <summary>
/// Plays the state again after a pause, for as long as the animator stays in it. The newest animator to enter takes the
/// turn of the one before.
/// </summary>
public sealed class Repeat : StateMachineAction
{
    public float MinInterval { get; init; }

    public float MaxInterval { get; init; }

    /// <summary>Seconds between the clip's end and its next beginning; drawn anew each time if random.</summary>
    public float Delay { get; set; }

    public bool IsRandom { get; init; }

    public IDisposable? Repeater { get; private set; }

    public override void Execute(StateMachineActionObject step)
    {
        if (IsRandom)
            Delay = new RangedFloat(MinInterval, MaxInterval).Draw(step.Animator.World.Looks);
        Repeater?.Dispose();
        Repeater = Observable
            .Timer(TimeSpan.FromSeconds(step.StateInfo.Length + Delay))
            .Subscribe(_ =>
            {
                if (step.Animator.State(step.LayerIndex) != step.StateInfo.FullPathHash)
                    return;
                step.Animator.Play(step.StateInfo.FullPathHash, step.LayerIndex, 0);
                Execute(step);
            });
    }
}
