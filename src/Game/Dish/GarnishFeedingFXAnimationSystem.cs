using Saucepan.Game.Flow.Loading;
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

    [Inject]
    public SceneLoadingSystem SceneLoadingSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        garnishes = CreateGroup(
            typeof(AnimatableGarnish),
            typeof(EnablerComponent),
            typeof(ViewComponent)
        );

    protected override void OnEnable()
    {
        StreamSystem.StageStream.Where(IsServed).Subscribe(_ => Replay()).AddTo(Disposer);
        // A weak device loads the dining room behind a cover, which hides the first replay.
        SceneLoadingSystem
            .FadingState.Pairwise()
            .Where(static fade => fade is (FadeState.FadedOut, FadeState.FadingIn))
            .WithLatestFrom(
                StreamSystem.StageStream.Select(IsServed),
                static (_, isServed) => isServed
            )
            .Where(static isServed => isServed)
            .Subscribe(_ => Replay())
            .AddTo(Disposer);
    }

    private static bool IsServed(IEntity recipe) =>
        recipe.Require<StageNavigationComponent>().CurrentStage.Value.Step == Step.Step4;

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
