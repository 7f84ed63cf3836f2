using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Kitchen.Blender.Processing;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Kitchen.Blender.Juicer;

/// <summary>Fills the glass with the juice's colours when the juicer stops, and empties it in the open kitchen.</summary>
public sealed class FinishJuicingSystem : SystemBehaviour
{
    private Group juicers = null!;
    private Group drinks = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    private bool IsOpenKitchen => StageNavigationEntities.CurrentStepStage.Value.Step == Step.Step2;

    protected override void OnInitialize()
    {
        juicers = CreateGroup(
            typeof(FoodProcessorComponent),
            typeof(JuicerComponent),
            typeof(Animator),
            typeof(ProcessedLiquidComponent)
        );
        drinks = CreateGroup(typeof(LiquidComponent), typeof(ColorComponent));
    }

    protected override void OnEnable() => ForEach(juicers, WatchJuicer);

    private void WatchJuicer(IEntity juicer)
    {
        var processor = juicer.Require<FoodProcessorComponent>();
        StageNavigationEntities
            .CurrentStepStage.Where(_ => IsOpenKitchen)
            .Subscribe(_ => EmptyGlasses())
            .AddTo(Disposer, processor);
        processor
            .CurrentProcessingSpeed.Where(speed =>
                speed == 0 && processor.CurrentAmount.Value > 0 && !IsOpenKitchen
            )
            .Subscribe(_ => FillGlasses(juicer.Require<ProcessedLiquidComponent>()))
            .AddTo(Disposer, processor);
    }

    private void EmptyGlasses()
    {
        foreach (var drink in drinks.Entities)
            drink.Require<LiquidComponent>().Percent.Value = 0;
    }

    private void FillGlasses(ProcessedLiquidComponent juice)
    {
        var mixture = juice.TargetColor.Value;
        foreach (var drink in drinks.Entities)
        {
            var colors = drink.Require<ColorComponent>();
            colors.ParticleColor = colors.BlenderColor.Value = mixture;
            (colors.BoiledOverlayColor, colors.BurntOverlayColor, colors.FriedOverlayColor) = (
                Fruit(0),
                Fruit(1),
                Fruit(2)
            );
            // Last of the colours, because it shows them all; also when other fruits gave the same mixture before.
            colors.BaseColor.SetAndNotify(mixture);
            drink.Require<LiquidComponent>().Percent.Value = 1;
        }

        Color Fruit(int index) =>
            index < juice.ItemColors.Count ? juice.ItemColors[index] : mixture;
    }
}
