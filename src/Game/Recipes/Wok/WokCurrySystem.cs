using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Recipes.Wok;

/// <summary>Sees that the wok fills also under a finger that holds still, and gives the curry on the plate its blobs.</summary>
public sealed class WokCurrySystem : SystemBehaviour, IUpdated
{
    private const float LongestPourSeconds = 6.5f;

    private SceneObject[] blobs = [];
    private Group curries = null!;
    private Group pouches = null!;
    private DeformableSauceComponent? curry;
    private float pouredSeconds;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>Each brings its own <see cref="SauceMushTarget"/>.</summary>
    public required SceneObject[] BlobTemplates { get; init; }

    public void OnUpdate()
    {
        if (!curry.IsAlive() || pouredSeconds >= LongestPourSeconds)
            return;
        for (var i = 0; i < pouches.Entities.Count; i++)
            if (pouches.Entities[i].Require<PourComponent>().State.Value != PourState.None)
                pouredSeconds += Clock.Delta;
        if (pouredSeconds >= LongestPourSeconds)
            curry.State.Value = SauceState.Completed;
    }

    protected override void OnInitialize()
    {
        curries = CreateGroup(typeof(DeformableSauceComponent), typeof(HeatableComponent));
        pouches = CreateGroup(typeof(WokSauceComponent), typeof(PourComponent));
        // Seasoning lands on the curry, but food sinks into it.
        foreach (var layer in Layers.Integers)
            if (LayerUtilities.CombinedFoodLayer.Contains(layer))
                World.Physics.SetLayersCollide(LayerUtilities.DeformableSauceLayer, layer, false);
    }

    protected override void OnEnable()
    {
        ForEach(curries, SetUpCurry);
        StreamSystem
            .ProgressionStream.Where(static e => e.CameraState == CameraState.Idle)
            .Subscribe(FollowStage)
            .AddTo(Disposer);
    }

    private void SetUpCurry(IEntity entity)
    {
        (curry, pouredSeconds) = (entity.Require<DeformableSauceComponent>(), 0);
        // A child that goes back to the wok begins afresh.
        curry
            .State.Where(static state => state == SauceState.Origin)
            .Subscribe(_ =>
                entity.Require<HeatableComponent>().CookedPercent.Value = pouredSeconds = 0
            )
            .AddTo(Disposer, curry);
    }

    private void FollowStage(StageNavigationEvent e)
    {
        if (
            e is { RecipeName: RecipeType.Wok, State: (Step.Step3, > Stage.Stage1) }
            && curry.OrNull()?.CurrentPercentage.Value > 0
        )
        {
            if (!blobs.Any(static blob => blob.IsAlive()))
                blobs = Array.ConvertAll(
                    BlobTemplates,
                    template => TemplateFactory.Instantiate(template, SceneObject)
                );
            return;
        }
        // Served, they belong to the portions.
        if (e.State.Step != Step.Step4)
            foreach (var blob in blobs)
                blob.OrNull()?.Destroy();
        blobs = [];
    }
}
