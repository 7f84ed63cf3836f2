using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Recipes.Smoothie;

/// <summary>A glass on display, which lends its look to the dishware when it is selected.</summary>
public sealed class DishwareProxyComponent : ComponentBehaviour
{
    [Persistent]
    public DishwareType DishwareType;

    [Persistent]
    public MeshRenderer? MeshRenderer;

    [Persistent]
    public SceneObject? SimpleDishwareTemplate;

    [Persistent]
    public ReactiveValue<bool> IsSelected { get; } = new();
}

/// <summary>A tap selects a glass, and the one that stays selected for three seconds is chosen.</summary>
public sealed class DishwareSelectionSystem : SystemBehaviour
{
    private const double WaitOneSecond = 1;
    private const double WaitThreeSecond = 3;

    private Group dishwares = null!;
    private Group glasses = null!;

    [Inject]
    public StageNavigationEntities StageNavigationEntities { get; set; } = null!;

    /// <summary>The glasses outlast their stage by a moment, and a choice made then would skip another stage.</summary>
    private bool IsChoosing => StageNavigationEntities.CurrentStepStage.Value.Step == Step.Step1;

    protected override void OnInitialize()
    {
        dishwares = CreateGroup(typeof(DishwareComponent));
        glasses = CreateGroup(
            typeof(DishwareProxyComponent),
            typeof(InteractableComponent),
            typeof(Animator)
        );
    }

    protected override void OnEnable() => ForEach(glasses, SetUpGlass);

    private void SetUpGlass(IEntity entity)
    {
        var glass = entity.Require<DishwareProxyComponent>();
        var touch = entity.Require<InteractableComponent>();
        var confirmation = new SerialDisposable();
        Disposable
            .Combine(
                confirmation,
                glass
                    .IsSelected.DistinctUntilChanged()
                    .Subscribe(isSelected =>
                    {
                        DisplayChoices.ShowSelection(entity, isSelected);
                        confirmation.Disposable = isSelected ? Select(entity, glass) : null;
                    }),
                glass
                    .SceneObject.Pointer()
                    .Click.Where(_ => touch.IsInteractable.Value && IsChoosing)
                    .Subscribe(_ => glass.IsSelected.Value = true),
                EventSystem
                    .OnEvent<SelectedGlassesEvent>()
                    .Delay(TimeSpan.FromSeconds(WaitOneSecond))
                    .Subscribe(chosen => Tidy(entity, isChosen: chosen.Entity == entity))
            )
            .AddTo(Disposer, glass);
    }

    /// <summary>Returns the timer that confirms the choice.</summary>
    private IDisposable Select(IEntity entity, DishwareProxyComponent glass)
    {
        foreach (var other in glasses.Entities)
            if (other != entity)
                other.Require<DishwareProxyComponent>().IsSelected.Value = false;
        foreach (
            var dishware in dishwares.Entities.Select(static e => e.Require<DishwareComponent>())
        )
            if (dishware.DishwareType == glass.DishwareType)
            {
                dishware.SimpleDishwareTemplate.Value = glass.SimpleDishwareTemplate;
                dishware.MeshRenderer = glass.MeshRenderer;
            }
        return After(
            WaitThreeSecond,
            () =>
            {
                if (IsChoosing)
                    EventSystem.Publish(new SelectedGlassesEvent(entity));
            }
        );
    }

    private static void Tidy(IEntity glass, bool isChosen)
    {
        glass.Require<Animator>().Deselect();
        if (isChosen)
            glass.ViewTransform().LocalPosition = Vector3.Zero;
        else
            glass.ViewTransform().SceneObject.SetActive(false);
    }
}
