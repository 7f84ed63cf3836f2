using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dining.Walking;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Enablers;

namespace Saucepan.Game.Dining.Visits;

/// <summary>Turns what happens at the table into the customers' states, and their states into what they do.</summary>
public sealed class CustomerSystem : SystemBehaviour
{
    private const float SecondsBetweenReactions = 12;

    private Group customers = null!;
    private Group seats = null!;
    private Group foodOrders = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    private IEnumerable<SeatComponent> Seats =>
        seats.Entities.Select(static seat => seat.Require<SeatComponent>());

    protected override void OnInitialize()
    {
        customers = CreateGroup(
            typeof(ViewComponent),
            typeof(CharacterComponent),
            typeof(EaterComponent),
            typeof(WalkerComponent),
            typeof(CustomerComponent),
            typeof(Animator),
            typeof(CapsuleCollider)
        );
        seats = CreateGroup(typeof(SeatComponent));
        foodOrders = CreateGroup(typeof(FoodOrderComponent));
    }

    protected override void OnEnable()
    {
        ForEach(customers, SetUpCustomer);
        OnEvent<FinishedEatingDishEvent>(_ => NextTick(() => SetSeated(CharacterState.Sitting)));
        // From the queue: a later subscriber may still want to hold the guests up.
        EventSystem
            .OnEvent<FinishedEatingMealEvent>()
            .OnQueue()
            .SelectMany(static meal => meal.IsBlocked.Where(static blocked => !blocked).Take(1))
            .Subscribe(_ => SetSeated(CharacterState.Leaving))
            .AddTo(Disposer);
        OnEvent<RecipeOrderedEvent>(ordered =>
        {
            foreach (var customer in SeatedCustomers.Entities)
                RememberDish(customer.Require<EaterComponent>(), ordered.Dish);
            SetSeated(CharacterState.Waiting);
        });
        OnEvent<EnablerPreferenceChangedEvent>(FollowMenu);
    }

    /// <summary>Only as long as it exists: a cleared dish would keep its dishware's whole scene in memory.</summary>
    private static void RememberDish(EaterComponent eater, Transform dish)
    {
        eater.CurrentDish = dish;
        Disposable
            .Create(() => eater.CurrentDish = eater.CurrentDish == dish ? null : eater.CurrentDish)
            .AddTo(dish.Get<DishComponent>()!);
    }

    private void SetSeated(CharacterState state)
    {
        foreach (var customer in SeatedCustomers.Entities.ToArray())
            customer.Require<CharacterComponent>().State.Value = state;
    }

    private void FollowMenu(EnablerPreferenceChangedEvent changed)
    {
        foreach (var slot in foodOrders.Entities)
        {
            var customer = slot.Require<FoodOrderComponent>().Customer.Value;
            if (customer?.GetComponent<CharacterComponent>() is not { } character)
                continue;
            // A stray tap must not seat somebody who is still at the door, or who waits for a dish.
            var state = character.State.Value;
            if (state == CharacterState.Sitting && TellsMenu(AnimatorCommands.Maximizing))
                character.State.Value = CharacterState.Ordering;
            else if (state == CharacterState.Ordering && TellsMenu(AnimatorCommands.Minimizing))
                character.State.Value = CharacterState.Sitting;
        }

        bool TellsMenu(AnimatorCommands command) => changed.Tells(EnablableType.FoodMenu, command);
    }

    private void SetUpCustomer(IEntity entity)
    {
        var view = entity.Require<ViewComponent>();
        var animator = entity.Require<Animator>();
        var customer = entity.Require<CustomerComponent>();
        var walker = entity.Require<WalkerComponent>();
        var state = entity.Require<CharacterComponent>().State;
        state
            .DistinctUntilChanged()
            .Subscribe(now => React(entity, walker, now))
            .AddTo(Disposer, view);
        EventSystem
            .OnState(animator, AnimatorState.Enter, CharacterStates.Stand)
            .OnQueue()
            .Subscribe(_ => ReleaseSeat(customer.Transform))
            .AddTo(Disposer, view);
        customer
            .SceneObject.Pointer()
            .Click.Where(_ => state.Value.IsAtTable())
            .Subscribe(_ => animator.SetInt(AnimatorParameters.RandomReaction, 0))
            .AddTo(Disposer, view);
    }

    private void React(IEntity entity, WalkerComponent walker, CharacterState state)
    {
        var animator = entity.Require<Animator>();
        animator.SetBool(AnimatorParameters.Ordered, state == CharacterState.Waiting);
        SwitchRandomReactions(entity, state);
        if (
            state is not (CharacterState.Feeding or CharacterState.None)
            && entity.GetComponent<StageToggle>() is { } isInside
        )
            isInside.IsOn = state is not (CharacterState.Patrolling or CharacterState.Leaving);
        switch (state)
        {
            case CharacterState.Patrolling:
                walker.Target.Value = null;
                break;
            case CharacterState.Sitting:
                animator.SetBool(AnimatorParameters.Sitting, true);
                animator.SetBool(AnimatorParameters.WaitingForOrder, false);
                animator.SetBool(AnimatorParameters.WatchingFridge, false);
                ClaimSeat(entity);
                break;
            case CharacterState.Ordering:
                animator.SetBool(AnimatorParameters.WaitingForOrder, true);
                break;
            case CharacterState.Waiting:
                animator.SetBool(AnimatorParameters.WaitingForOrder, false);
                break;
        }
    }

    /// <summary>Who sits idle does something by itself now and then. Going on to order ends that.</summary>
    private void SwitchRandomReactions(IEntity entity, CharacterState state)
    {
        if (entity.GetComponent<ParameterRandomizer>() is { } old)
        {
            entity.RemoveComponent(old);
            old.Destroy();
        }
        else if (state is CharacterState.Sitting or CharacterState.Ordering)
        {
            var randomizer = entity
                .ViewTransform()
                .SceneObject.Add(
                    new ParameterRandomizer
                    {
                        Delay = SecondsBetweenReactions,
                        Interval = SecondsBetweenReactions,
                        ParameterName = AnimatorParameters.RandomReactionString,
                    }
                );
            randomizer.Initialize(EventSystem);
            entity.AddComponent(randomizer);
        }
    }

    private void ClaimSeat(IEntity entity)
    {
        var guest = entity.ViewTransform();
        var nearest = Seats.MinBy(seat =>
            Vector3.DistanceSquared(seat.Transform.Position, guest.Position)
        );
        if (nearest == null)
            return;
        nearest.CustomerTransform.Value = guest;
        if (entity.Require<CustomerComponent>().PortraitCameraAnchor is { } anchor)
            nearest.PortraitCameraAnchor = anchor;
    }

    private void ReleaseSeat(Transform guest)
    {
        if (seats.SeatOf(guest) is { } taken)
            taken.CustomerTransform.Value = null;
    }
}
