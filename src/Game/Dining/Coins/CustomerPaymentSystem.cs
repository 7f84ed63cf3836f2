using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Tweens;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Presentation.Animation;

namespace Saucepan.Game.Dining.Coins;

/// <summary>Drops a customer's coins in front of its seat when its clip says so: the better the meal, the more.</summary>
public sealed class CustomerPaymentSystem : SystemBehaviour
{
    /// <summary>The text of the clip event.</summary>
    public const string Pay = "Pay";

    private const float TossSeconds = .2f;

    private static readonly RangedFloat Scatter = new(-.05f, .05f);

    private Group customers = null!;
    private Group seats = null!;

    protected override void OnInitialize()
    {
        customers = CreateGroup(typeof(ViewComponent), typeof(CustomerComponent), typeof(Animator));
        seats = CreateGroup(typeof(SeatComponent));
    }

    protected override void OnEnable() => ForEach(customers, WaitForPayment);

    private void WaitForPayment(IEntity entity)
    {
        var animator = entity.Require<Animator>();
        EventSystem
            .OnClipEvent(Pay)
            .Where(called => called.Animator == animator)
            .OnQueue()
            .Subscribe(_ => TakePayment(entity))
            .AddTo(Disposer, entity.Require<ViewComponent>());
    }

    private void TakePayment(IEntity entity)
    {
        var customer = entity.Require<CustomerComponent>();
        var coins = entity.Require<EaterComponent>().TotalAffectionLevel.Value switch
        {
            < 0 => 3,
            0 => 6,
            > 0 => 9,
        };
        customer.HasPaid = true;
        if (seats.SeatOf(customer.Transform) is not { } seat)
            return;
        for (var i = 0; i < coins; i++)
            Toss(customer.CoinTemplate!, customer.CoinAnchor!.Position, seat.CoinAnchor!.Position);
    }

    /// <summary>To half the height above its place; the rest it falls.</summary>
    private void Toss(SceneObject template, Vector3 from, Vector3 to)
    {
        // In this scene, which stays: the kitchen is unloaded after the cleaning, before the last coins are collected.
        var coin = TemplateFactory.Instantiate(template, SceneObject);
        var offset = new Vector3(Scatter.Draw(World.Chance), 0, Scatter.Draw(World.Chance));
        var body = coin.Get<Body>()!;
        body.IsKinematic = true;
        body.Place(from + offset);
        coin.Transform.JumpTo((to with { Y = (from.Y + to.Y) / 2 }) + offset, 0, 1, TossSeconds)
            // A coin that is on its way to the purse already must not fall.
            .OnComplete(() =>
                body.IsKinematic = coin.Get<CollectableItemComponent>()!.IsCollected.Value
            );
    }
}
