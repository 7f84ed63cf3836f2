using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Eating;

namespace Saucepan.Game.Dining.Walking.Steps;

/// <summary>Waits until the next meal is over and nobody holds the guests up.</summary>
public sealed class WaitForFinishedEatingEventSequence : WalkerSequence
{
    protected override Sequence Build(StepRun run) =>
        Timer(
            .75,
            () =>
                run.WaitFor(
                    run.System.EventSystem.OnEvent<FinishedEatingMealEvent>()
                        .Take(1)
                        .DelayFrame(1)
                        .SelectMany(static meal => meal.IsBlocked)
                        .Where(static blocked => !blocked)
                )
        );
}
