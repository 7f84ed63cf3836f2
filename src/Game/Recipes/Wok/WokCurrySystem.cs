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

/// <summary>Lets what is poured into the wok run together and spread, and gives the curry on the plate its blobs.</summary>
public sealed class WokCurrySystem : SystemBehaviour, IUpdated
{
    /// <summary>After so long the rest fills by itself, also if the finger held still.</summary>
    private const float PourSeconds = 4.2f;

    private const float SecondsBetweenDrops = .2f;

    /// <summary>How far from the middle the last drop lands, as a share of the radius to which each spreads.</summary>
    private const float Spreading = 1.5f;

    /// <summary>In a spiral of drops that are this far apart, no two lie in a row.</summary>
    private const float GoldenAngle = 2.39996f;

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
        if (!curry.IsAlive() || pouredSeconds >= PourSeconds)
            return;
        var before = (int)(pouredSeconds / SecondsBetweenDrops);
        // Not from the start on: the first drop out of the pouch brings the colour.
        for (var i = 0; i < pouches.Entities.Count; i++)
            if (pouches.Entities[i].Require<PourComponent>().State.Value == PourState.Completed)
                pouredSeconds += Clock.Delta;
        var drop = (int)(pouredSeconds / SecondsBetweenDrops);
        if (pouredSeconds >= PourSeconds)
            curry.State.Value = SauceState.Completed;
        else if (drop > before)
            Spread(curry, drop);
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

    /// <summary>The wok is a bowl: the pool begins in its middle, and its area grows evenly.</summary>
    private static void Spread(DeformableSauceComponent curry, int drop)
    {
        var distance =
            curry.BumpRange * Spreading * MathF.Sqrt(drop * SecondsBetweenDrops / PourSeconds);
        var (sin, cos) = MathF.SinCos(drop * GoldenAngle);
        curry.HitPosition.Value = curry.Transform.TransformPoint(
            new(sin * distance, 0, cos * distance)
        );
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
