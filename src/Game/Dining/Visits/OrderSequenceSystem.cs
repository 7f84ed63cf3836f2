using Saucepan.Engine.Values;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dining.Menu;

namespace Saucepan.Game.Dining.Visits;

/// <summary>Whoever was let in first orders first. When the last of them has a dish, the meal can end.</summary>
public sealed class OrderSequenceSystem : SystemBehaviour
{
    private static readonly TimeSpan ThrottleTime = TimeSpan.FromSeconds(0.2);

    private Group foodOrders = null!;
    private FoodOrderComponent foodOrder = null!;

    [Inject]
    public SeatedCustomers SeatedCustomers { get; set; } = null!;

    /// <summary>Who still has to order; it is the first one's turn.</summary>
    public ReactiveCollection<IEntity> CustomerQueue { get; } = [];

    private Observable<CharacterState> CharacterStateStream =>
        SeatedCustomers.Follow(static customer => customer.Require<CharacterComponent>().State);

    public void TryRemoveCustomer(IEntity? entity) => CustomerQueue.Remove(entity!);

    protected override void OnInitialize() => foodOrders = CreateGroup(typeof(FoodOrderComponent));

    protected override void OnEnable() =>
        BeginWithFirst(
            foodOrders,
            slot =>
            {
                foodOrder = slot.Require<FoodOrderComponent>();
                DependenciesLoaded();
            }
        );

    protected override void OnDisable()
    {
        base.OnDisable();
        CustomerQueue.Clear();
    }

    private void DependenciesLoaded()
    {
        CharacterStateStream
            .Debounce(ThrottleTime)
            .Where(_ => CustomerQueue.Count > 0 && CustomerQueue.All(IsSitting))
            .Subscribe(_ => EventSystem.Publish(new ReadyToOrderEvent()))
            .AddTo(Disposer);
        CustomerQueue
            .ObserveCountChanged()
            .Prepend(CustomerQueue.Count)
            .Where(static count => count > 0)
            .Subscribe(_ => foodOrder.Customer.Value = CustomerQueue[0])
            .AddTo(Disposer);
        ForEach(
            SeatedCustomers,
            customer =>
            {
                if (!CustomerQueue.Contains(customer))
                    CustomerQueue.Add(customer);
            }
        );
        SeatedCustomers.OnPreRemove.Subscribe(TryRemoveCustomer).AddTo(Disposer);
        OnEvent<FinishedEatingDishEvent>(_ => PassTurn());
    }

    private static bool IsSitting(IEntity customer) =>
        customer.Require<CharacterComponent>().State.Value == CharacterState.Sitting;

    private void PassTurn()
    {
        TryRemoveCustomer(foodOrder.Customer.Value);
        EventSystem.Publish(new FinishedFeedingCycleEvent(CustomerQueue.Count > 0));
        if (CustomerQueue.Count == 0)
            EventSystem.Publish(new FinishedEatingMealEvent());
    }
}
