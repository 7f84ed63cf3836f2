/*
 * Shows or hides the pouring hand and the hint at the knob by how full and how cooked a curry is.
 * Once enabled, it follows each entity in a group that needs both a sauce and a heat component.
 * One stream, whether the curry is full, scales the hand and also feeds the condition for the
 * knob, which PointAtKnob sends out as an event.
 */
using Orrin;
using Orrin.Scene;
using R3;
using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Content.Recipes.Wok;

/// <summary>Once the wok is full, the hand that shows the pouring gives way to the one at the knob.</summary>
internal sealed class CurryHints : SystemBehaviour
{
    private Group curries = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    public required Transform PouringHand { get; init; }

    protected override void OnInitialize() =>
        curries = CreateGroup(typeof(DeformableSauceComponent), typeof(HeatableComponent));

    protected override void OnEnable() => ForEach(curries, FollowCurry);

    private void FollowCurry(IEntity entity)
    {
        var curry = entity.Require<DeformableSauceComponent>();
        var isFull = curry.CurrentPercentage.Select(share => share >= curry.CompletePercentage);
        Keep(isFull.Subscribe(full => PouringHand.LocalScale = new(full ? 0 : 1)));
        // The knob is pointed at only while the curry is full, still at 0 cooked, and in Step1.
        // The false put in front is the value to compare with and is itself skipped, so a first
        // false publishes nothing, while a first true does.
        Keep(
            isFull
                .CombineLatest(
                    entity.Require<HeatableComponent>().CookedPercent,
                    StreamSystem.ProgressionStream,
                    static (full, cooked, stage) =>
                        full && cooked == 0 && stage.State.Step == Step.Step1
                )
                .Prepend(false)
                .DistinctUntilChanged()
                .Skip(1)
                .Subscribe(PointAtKnob)
        );

        // Tied to both this system's disposer and the curry, so neither outlives the subscription.
        void Keep(IDisposable subscription) => subscription.AddTo(Disposer).AddTo(curry);
    }

    private void PointAtKnob(bool points) =>
        EventSystem.Publish(
            new EnablerPreferenceChangedEvent(
                StoveTop.KnobHint.Tell(
                    EnablableType.StoveHeatHint,
                    points ? AnimatorCommands.Hinting : AnimatorCommands.Disabling,
                    points ? 1 : 0
                )
            )
        );
}
