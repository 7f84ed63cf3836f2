using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Values;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Dish.Condiments;

/// <summary>A seat for one kind of condiment, beside an absorber that catches it.</summary>
public sealed class CondimentTarget : ComponentBehaviour
{
    [Persistent]
    public ContainerType Type;

    [Persistent]
    public Transform? Target;

    /// <summary>What was seated last.</summary>
    public SceneObjectReactiveProperty Condiment { get; } = new();
}

/// <summary>Takes a condiment out of the absorber that it fell into, and puts it on its seat.</summary>
public sealed class CondimentTransitionSystem : SystemBehaviour
{
    private Group condimentTargets = null!;

    protected override void OnInitialize() =>
        condimentTargets = CreateGroup(typeof(CondimentTarget), typeof(AbsorberComponent));

    protected override void OnEnable() => ForEach(condimentTargets, WatchAbsorber);

    private void WatchAbsorber(IEntity entity)
    {
        var seat = entity.Require<CondimentTarget>();
        var absorber = entity.Require<AbsorberComponent>();
        absorber
            .Items.ObserveAdd()
            .Where(added => added.Value.Get<CondimentComponent>()?.ContainerType == seat.Type)
            .Subscribe(added => Seat(added.Value, seat, absorber))
            .AddTo(Disposer, absorber);
    }

    private static void Seat(
        SceneObject condiment,
        CondimentTarget seat,
        AbsorberComponent absorber
    )
    {
        condiment.Get<Body>()?.IsKinematic = true;
        absorber.Items.Remove(condiment);
        var place = seat.Target!;
        condiment.SetParent(place.SceneObject);
        condiment.Transform.Position = place.Position;
        condiment.Transform.Rotation = place.Rotation;
        condiment.Transform.LocalScale = place.LocalScale;
        seat.Condiment.Value = condiment;
    }
}
