using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Interaction.Movables;

namespace Saucepan.Game.Dining.Visits;

/// <summary>Whatever is sent to the table goes to the place before the customer whose turn it is.</summary>
public sealed class MoveToTableSystem : SystemBehaviour
{
    private readonly TransformReactiveProperty currentCustomer = new();
    private readonly TransformReactiveProperty currentSeat = new();
    private Group movableTargetEntities = null!;
    private Group seatEntities = null!;

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    protected override void OnInitialize()
    {
        movableTargetEntities = CreateGroup(typeof(MovableTargetComponent));
        seatEntities = CreateGroup(typeof(SeatComponent), typeof(ViewComponent));
    }

    protected override void OnEnable()
    {
        StreamSystem
            .CustomerStream.Subscribe(customer => currentCustomer.Value = customer.ViewTransform())
            .AddTo(Disposer);
        ForEach(seatEntities, seat => WatchSeat(seat.Require<SeatComponent>()));
        ForEach(movableTargetEntities, target => Aim(target.Require<MovableTargetComponent>()));
    }

    private void WatchSeat(SeatComponent seat) =>
        Observable
            .Merge(seat.CustomerTransform, currentCustomer)
            .Where(_ => seat.CustomerTransform.Value is { } guest && guest == currentCustomer.Value)
            .Subscribe(_ => currentSeat.Value = seat.PlateAnchor)
            .AddTo(Disposer, seat);

    private void Aim(MovableTargetComponent target)
    {
        if (target.TargetTag == MovableTargetTag.Table)
            currentSeat
                .Where(static plate => plate != null)
                .Subscribe(plate => target.TargetTransform = plate)
                .AddTo(Disposer, target);
    }
}
