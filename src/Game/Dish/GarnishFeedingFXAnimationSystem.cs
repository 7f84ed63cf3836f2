using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Game.Dish;

/// <summary>Has the garnishes that show appear once more when the dish is served.</summary>
public sealed class GarnishFeedingFXAnimationSystem : SystemBehaviour
{
    private Group garnishes = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        garnishes = CreateGroup(
            typeof(AnimatableGarnish),
            typeof(EnablerComponent),
            typeof(ViewComponent)
        );

    protected override void OnEnable() =>
        StreamSystem
            .StageStream.Where(static recipe =>
                recipe.Require<StageNavigationComponent>().CurrentStage.Value.Step == Step.Step4
            )
            .Subscribe(_ => Replay())
            .AddTo(Disposer);

    private void Replay()
    {
        foreach (var garnish in garnishes.Entities.ToArray())
            if (garnish.OwnObject() is { ActiveInHierarchy: true })
                EventSystem.Publish(
                    new EnablerPreferenceChangedEvent(
                        garnish.Require<EnablerComponent>().Preference
                    )
                );
    }
}
