using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Inventory;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes.Pizza;

/// <summary>Builds the pizza, keeps its state in line with the recipe's stage, and joins it into one thing when it is done.</summary>
public sealed class PizzaSystem : PizzaPartSystem
{
    public const string AbsorbPath = "PizzaPlate/Container/Absorb";

    private Group pizzaSauceEntities = null!;
    private Group doughEntities = null!;
    private AbsorberComponent pizzaAbsorber = null!;
    private PizzaComponent? current;

    [Inject]
    public StageToggleEntities StageToggleEntities { get; set; } = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    [Inject]
    public InventoryEntities InventoryEntities { get; set; } = null!;

    public required SceneObject PizzaTemplate { get; init; }

    public required SceneObject PizzaDoughTemplate { get; init; }

    public required SceneObject PizzaSauceTemplate { get; init; }

    public required SceneObject PizzaRollerTemplate { get; init; }

    private SceneObject[] ItemsOnStone =>
        [.. pizzaAbsorber.Items.Where(static item => item.IsAlive())];

    protected override void OnInitialize()
    {
        base.OnInitialize();
        pizzaSauceEntities = CreateGroup(
            typeof(DeformableSauceComponent),
            typeof(PizzaSauceComponent)
        );
        doughEntities = CreateGroup(typeof(DoughComponent));
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        StageToggleEntities
            .GetStageToggleAsync(AbsorbPath, firstOrDefault: true)
            .CombineLatest(
                StageNavigationEntities
                    .OnAdd()
                    .Where(static recipe =>
                        recipe.Require<RecipeTagComponent>().RecipeName == RecipeType.Pizza
                    ),
                static (absorb, recipe) => (absorb, recipe)
            )
            .Subscribe(found =>
                FollowRecipe(found.absorb, found.recipe.Require<StageNavigationComponent>())
            )
            .AddTo(Disposer);
    }

    protected override void SetUpPizza(PizzaComponent pizza) =>
        OnState(
            pizza,
            pizza,
            state =>
            {
                if (state == PizzaState.GoIntoOven)
                    FixToppings();
                else if (state == PizzaState.Baked)
                    EventSystem.Publish(new PizzaBakedEvent());
                else if (state == PizzaState.Done)
                    NextTick(() => Assemble(pizza)).AddTo(pizza);
            }
        );

    private void FollowRecipe(StageToggle absorb, StageNavigationComponent recipe)
    {
        pizzaAbsorber = absorb.Get<AbsorberComponent>()!;
        recipe.CurrentStage.DistinctUntilChanged().Subscribe(EnterStage).AddTo(Disposer, recipe);
    }

    private void EnterStage(StepStage position)
    {
        if (position.Step is Step.None or Step.Step4)
        {
            if (position.Step == Step.Step4)
                StartRoutine(
                    SliceToppings.ComeDown([
                        .. doughEntities.Entities.Select(static slice => slice.OwnObject()!),
                    ])
                );
            current.OrNull()?.SceneObject.Destroy();
            current = null;
            return;
        }
        var pizza = current =
            current.OrNull()
            ?? TemplateFactory.Instantiate(PizzaTemplate, SceneObject).Get<PizzaComponent>()!;
        AddMissingParts(pizza);
        pizza.State.Value = position switch
        {
            (Step.Step1, Stage.Stage1) => PizzaState.Raw,
            (Step.Step1, Stage.Stage2) => PizzaState.KneadDough,
            (Step.Step1, Stage.Stage3) => PizzaState.AddedSauce,
            (Step.Step3, Stage.Stage1) => PizzaState.AddedCheese,
            (Step.Step3, Stage.Stage2) => PizzaState.GoIntoOven,
            (Step.Step3, Stage.Stage3) => PizzaState.Baked,
            (Step.Step3, Stage.Stage4) => PizzaState.Done,
            _ => pizza.State.Value,
        };
        if (position is (Step.Step3, Stage.Stage2))
            EventSystem.Publish(
                new PizzaInTheOven([
                    .. ItemsOnStone
                        .Where(item => !IsDraggedFromTray(item))
                        .Select(static item => item.Transform),
                ])
            );
    }

    /// <summary>All of them for a new pizza; dough and sauce for one that was cut.</summary>
    private void AddMissingParts(PizzaComponent pizza)
    {
        if (!pizza.PizzaDough.IsAlive())
            pizza.PizzaDough = Replace<DoughComponent>(doughEntities, PizzaDoughTemplate, pizza);
        if (!pizza.PizzaSauce.IsAlive())
        {
            var old = pizzaSauceEntities
                .Entities.FirstOrDefault()
                ?.Require<DeformableSauceComponent>();
            pizza.PizzaSauce = Replace<PizzaSauceComponent>(
                pizzaSauceEntities,
                PizzaSauceTemplate,
                pizza
            );
            if (old != null)
            {
                var sauce = pizza.PizzaSauce.Get<DeformableSauceComponent>()!;
                sauce.PreviewMesh = old.PreviewMesh;
                sauce.State.SetAndNotify(SauceState.Previous);
            }
        }
        pizza.PizzaRoller ??= TemplateFactory
            .Instantiate(PizzaRollerTemplate, pizza.SceneObject)
            .Get<PizzaRollerComponent>();
    }

    private T Replace<T>(Group leftovers, SceneObject template, PizzaComponent pizza)
        where T : class
    {
        foreach (var leftover in leftovers.Entities.ToArray())
            leftover.OwnObject()?.Destroy();
        return TemplateFactory.Instantiate(template, pizza.SceneObject).Get<T>()!;
    }

    private bool IsDraggedFromTray(SceneObject item) =>
        InventoryEntities.Entities.Any(tray =>
            tray.Require<DragComponent>().Target.Value.OrNull() is { } carried
            && item.LiesUnder(carried)
        );

    /// <summary>They ride along with the stone from now on, and only the dough meets the knife.</summary>
    private void FixToppings()
    {
        foreach (var item in ItemsOnStone)
        {
            if (item.Get<DoughComponent>() != null)
                continue;
            if (item.Get<FoodTypeComponent>() != null)
                item.Strip<Body>();
            item.Strip<Sliceable>();
            item.Strip<SliceComponent>();
            item.Strip<GravityScaleComponent>();
            item.SetBakingAsTopping(true);
        }
    }

    private void Assemble(PizzaComponent pizza)
    {
        if (pizza.PizzaDough.OrNull()?.SceneObject is not { } dough)
            return;
        dough.SetParent(pizzaAbsorber.Container.Value!.SceneObject);
        pizza.PizzaSauce!.SceneObject.SetParent(dough);
        // Emptied, it leaves the stone, or it would be served as a portion.
        pizza.SceneObject.SetParent(SceneObject);
        pizzaAbsorber.AllItems.Remove(pizza.SceneObject);
        foreach (var item in ItemsOnStone)
        {
            if (item == pizza.SceneObject || item.Get<DoughComponent>() != null)
                continue;
            item.Strip<Body>();
            item.Strip<Sliceable>();
            // They would count as the dough's own, and be fitted anew at every cut.
            item.SetCollidersEnabled(false);
            item.SetParent(dough);
        }
        // Nothing can fall any more, and the first cut would leave it with one of the slices.
        dough.Get<DoughComponent>()!.Crust?.SetActive(false);
        EventSystem.Publish(new PizzaDoneEvent(pizza.State.Value));
    }
}
