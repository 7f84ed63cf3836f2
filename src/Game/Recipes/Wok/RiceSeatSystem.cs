using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Recipes.Wok;

/// <summary>Seated rice joins the food on the plate, so that it is served. There is never more than one mound.</summary>
public sealed class RiceSeatSystem : SystemBehaviour
{
    private Group seats = null!;

    protected override void OnInitialize() =>
        seats = CreateGroup(typeof(CondimentTarget), typeof(AbsorberComponent));

    protected override void OnEnable() => ForEach(seats, WatchSeat);

    private void WatchSeat(IEntity entity)
    {
        var seat = entity.Require<CondimentTarget>();
        if (seat.Type != ContainerType.Rice)
            return;
        var absorber = entity.Require<AbsorberComponent>();
        seat.Condiment.Pairwise()
            .Subscribe(rice =>
            {
                rice.Previous.OrNull()?.Destroy();
                rice.Current?.SetParent(absorber.Container.Value!.SceneObject);
                // An absorber without a volume never forgets what entered it.
                absorber.AllItems.Clear();
            })
            .AddTo(Disposer, seat);
    }
}
