using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Fluids.Sauces;

/// <summary>Tells when the camera rests at one of a target's stages. A target that comes late hears of the present stage.</summary>
public abstract class SauceTransitionSystem<TTarget> : SystemBehaviour
    where TTarget : SauceTarget
{
    private Group targets = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize() =>
        targets = CreateGroup(
            typeof(TTarget),
            typeof(StageTagComponent),
            typeof(RecipeTagComponent)
        );

    protected override void OnEnable() => ForEach(targets, WatchStages);

    protected abstract void Arrive(TTarget target);

    private void WatchStages(IEntity entity)
    {
        var target = entity.Require<TTarget>();
        var stages = entity.Require<StageTagComponent>();
        var recipe = entity.Require<RecipeTagComponent>();
        StreamSystem
            .ProgressionStream.Where(e =>
                e.CameraState == CameraState.Idle
                && e.RecipeName == recipe.RecipeName
                && stages.State.Contains(e.State)
            )
            .Subscribe(_ => Arrive(target))
            .AddTo(Disposer, target);
    }
}
