using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Flow.Navigation;

/// <summary>The recipes, and the game's one current position: that of the recipe that moved last.</summary>
public sealed class StageNavigationEntities : Group
{
    public StepStageReactiveProperty CurrentStepStage { get; } = new();

    public StageNavigationComponent? CurrentStageNavigationComponent { get; private set; }

    public StageNavigationEvent? CurrentStageEvent { get; internal set; }

    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components = [typeof(StageNavigationComponent), typeof(RecipeTagComponent)];
        base.Initialize(eventSystem, poolManager);
        this.OnAdd().Subscribe(PublishStageChanges).AddTo(Disposer);
        // The position is set back by the first recipe of the next visit, as it joins.
        this.OnRemove()
            .Where(_ => Entities.Count == 0)
            .Subscribe(_ => (CurrentStageNavigationComponent, CurrentStageEvent) = (null, null))
            .AddTo(Disposer);
    }

    /// <summary>Every tick, for as long as the position stays what it is now.</summary>
    public Observable<long> EveryUpdateUntilStageChanged()
    {
        var position = CurrentStepStage.Value;
        return Observable
            .EveryUpdate()
            .TakeWhile(_ => CurrentStepStage.Value == position)
            .Select(_ => Engine.Ticks.World.Current.Clock.Frame);
    }

    private void PublishStageChanges(IEntity recipe)
    {
        var navigation = recipe.Require<StageNavigationComponent>();
        var name = recipe.Require<RecipeTagComponent>().RecipeName;
        navigation
            .CurrentStage.DistinctUntilChanged()
            .Subscribe(position =>
            {
                if (position == CurrentStepStage.Value)
                    return;
                CurrentStageNavigationComponent = navigation;
                CurrentStepStage.Value = position;
                EventSystem.Publish(new StepStageChangedEvent(position, name));
            })
            .AddTo(Disposer, navigation);
    }
}
