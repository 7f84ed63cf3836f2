using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Sound;

namespace Saucepan.Game.Flow.Ordering;

/// <summary>
/// Taps on the menu become an order: the first selects a recipe, a second one orders it, and a selection left alone is
/// ordered by itself.
/// </summary>
public sealed class RecipeSelectionSystem : SystemBehaviour
{
    private static readonly TimeSpan TimerTime = TimeSpan.FromSeconds(2);

    // The book needs this long to tell a page turn from a tap on a card.
    private const int TapDelayFrames = 3;

    private readonly SerialDisposable recipeTimer = new();
    private Group recipes = null!;
    private Group foodMenus = null!;
    private Group selectionButtons = null!;
    private IEntity? selectedRecipe;

    /// <summary>The table's order slot.</summary>
    [Persistent]
    public FoodOrderComponent? FoodOrderComponent { get; set; }

    protected override void OnInitialize()
    {
        recipes = CreateGroup(typeof(RecipeTagComponent), typeof(StageNavigationComponent));
        foodMenus = CreateGroup(typeof(FoodMenuComponent), typeof(Animator));
        selectionButtons = CreateGroup(typeof(CharacterPortraitComponent), typeof(Animator));
    }

    /// <summary>Orders what is selected, if anything is.</summary>
    public void OrderRecipe()
    {
        if (selectedRecipe is not { } recipe)
            return;
        var navigation = recipe.Require<StageNavigationComponent>();
        // RecipeGuide reacts at once and sends the camera to the kitchen.
        navigation.CurrentStage.Value = navigation.Preference!.Stages[1].Position;
        var slot = FoodOrderComponent!;
        var dish = TemplateFactory.Instantiate(slot.DishTemplate!, slot.SceneObject);
        var order = dish.Get<DishComponent>()!;
        order.Recipe = recipe.Require<RecipeTagComponent>().RecipeName;
        order.Customer = slot.Customer.Value;
        EventSystem.PlaySound("uiClick", duringFade: true);
        EventSystem.Publish(new RecipeOrderedEvent(recipe, dish.Transform));
        selectedRecipe = null;
    }

    protected override void OnEnable()
    {
        ForEach(
            recipes,
            recipe =>
            {
                var card = recipe.Require<RecipeTagComponent>();
                card.SceneObject.Pointer()
                    .Click.DelayFrame(TapDelayFrames)
                    .Subscribe(_ => Tap(recipe))
                    .AddTo(Disposer, card);
            }
        );

        foodMenus
            .OnAdd()
            .Select(static menu => menu.Require<FoodMenuComponent>())
            // It is on its way back for as long as a selection takes to be ordered by itself.
            .SelectMany(static menu =>
                menu.IsClosed.Merge(menu.IsOrdering.Select(static isOrdering => !isOrdering))
            )
            .Where(static isOver => isOver)
            .Subscribe(_ => selectedRecipe = null)
            .AddTo(Disposer);
        OnEvent<FoodMenuPageTurnedEvent>(_ => selectedRecipe = null);

        ForEach(selectionButtons, RunTimerBesides);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        recipeTimer.Disposable = null;
    }

    private void Tap(IEntity recipe)
    {
        foreach (var menu in foodMenus.Entities)
        {
            var state = menu.Require<Animator>()
                .CurrentState(FoodMenuLayerInts.BaseLayer)
                .FullPathHash;
            if (state == FoodMenuHashes.Closing || state == FoodMenuHashes.NotInteractable)
                return;
        }
        if (selectedRecipe == recipe)
        {
            OrderRecipe();
            return;
        }
        if (selectedRecipe == null)
            EventSystem.PlaySound("menu/characterPop/open", duringFade: true);
        else if (selectedRecipe.Require<StageNavigationComponent>().CurrentStage.Value != default)
            return;
        EventSystem.Publish(
            new RecipeSelectedEvent(recipe.Require<RecipeTagComponent>().Transform)
        );
        selectedRecipe = recipe;
    }

    /// <summary>The order comes by itself only while somebody's portrait can be seen beside the recipe.</summary>
    private void RunTimerBesides(IEntity entity)
    {
        var portrait = entity.Require<CharacterPortraitComponent>();
        var animator = entity.Require<Animator>();
        var visibility = portrait.SpriteRenderer!.IsVisible.Skip(1);

        Observable
            .Merge(
                visibility.Where(static visible => visible).AsUnitObservable(),
                EventSystem.OnEvent<RecipeSelectedEvent>().AsUnitObservable()
            )
            .ThrottleFirstFrame(1)
            .Subscribe(_ =>
                recipeTimer.Disposable = Observable.Timer(TimerTime).Subscribe(_ => OrderRecipe())
            )
            .AddTo(Disposer, portrait);

        Observable
            .Merge(
                visibility.Where(static visible => !visible).AsUnitObservable(),
                EventSystem
                    .OnEvent<AnimatorStateEvent>()
                    .Where(e =>
                        e.Animator == animator
                        && e.State == AnimatorState.Enter
                        && e.PathHash == CharacterPortraitStates.Minimizing
                    )
                    .AsUnitObservable()
            )
            .ThrottleFirstFrame(1)
            .Subscribe(_ => World.Queue.Post(CancelTimerIfUnseen))
            .AddTo(Disposer, portrait);
    }

    private void CancelTimerIfUnseen()
    {
        foreach (var entity in selectionButtons.Entities)
            if (entity.Require<CharacterPortraitComponent>().SpriteRenderer!.IsVisible.Value)
                return;
        recipeTimer.Disposable = null;
    }
}
