using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dish;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Kitchen.Fridge;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Dining.Visits;

/// <summary>At the fridge the guests watch, and show what they think of each food that the child takes.</summary>
public sealed class FoodSelectionReactionSystem : SystemBehaviour
{
    private Group fridgeInventoryEntities = null!;
    private SerialDisposable selections = null!;
    private CompositeDisposable reactions = null!;

    [Inject]
    public CameraEntities Cameras { get; set; } = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    protected override void OnInitialize() =>
        fridgeInventoryEntities = CreateGroup(
            typeof(InventoryItemComponent),
            typeof(DragComponent)
        );

    protected override void OnEnable()
    {
        selections = new SerialDisposable().AddTo(Disposer);
        reactions = new CompositeDisposable().AddTo(Disposer);
        Cameras
            .Follow(static entity =>
            {
                var camera = entity.Require<CameraComponent>();
                return camera.State.Select(_ => camera.RestsAt(CameraTargetTag.Fridge));
            })
            .Subscribe(Watch)
            .AddTo(Disposer);
    }

    private void Watch(bool isAtFridge)
    {
        foreach (var customer in SeatedCustomers.Entities)
            customer.Require<Animator>().SetBool(AnimatorParameters.WatchingFridge, isAtFridge);
        selections.Disposable = isAtFridge
            ? fridgeInventoryEntities
                .Follow(static item => item.Require<DragComponent>().Target.Skip(1))
                .Subscribe(ReactTo)
            : null;
    }

    private void ReactTo(SceneObject? selected)
    {
        if (selected?.Get<FoodTypeComponent>() is not { } food)
            return;
        reactions.Clear();
        foreach (var customer in SeatedCustomers.Entities)
        {
            var character = customer.Require<CharacterComponent>();
            var affection =
                character.FoodLikes.Contains(food.Type) ? 1
                : character.FoodDislikes.Contains(food.Type) ? -1
                : 0;
            Show(affection, customer.Require<Animator>(), character);
        }
    }

    private void Show(int affection, Animator animator, CharacterComponent character)
    {
        animator.SetBool(AnimatorParameters.ReactionToSelection, true);
        animator.SetInt(AnimatorParameters.CurrentAffectionLevel, affection);
        var entered = Reaction(AnimatorState.Enter);
        entered
            .Subscribe(_ => animator.SetBool(AnimatorParameters.ReactionToSelection, false))
            .AddTo(reactions)
            .AddTo(character);
        // Only the end of this reaction counts: the end of one that it interrupts would wipe it out.
        entered
            .SelectMany(_ => Reaction(AnimatorState.Exit))
            .Subscribe(_ =>
            {
                animator.SetInt(AnimatorParameters.CurrentAffectionLevel, 0);
                animator.SetBool(AnimatorParameters.ReactionToSelection, false);
            })
            .AddTo(reactions)
            .AddTo(character);

        Observable<AnimatorStateEvent> Reaction(AnimatorState moment) =>
            EventSystem
                .OnState(animator, moment, CharacterStates.ChooseIngredients)
                .Take(1)
                .OnQueue();
    }
}
