using Saucepan.Game.Heat.Barbecue;
using Saucepan.Game.Heat.Stove;

namespace Saucepan.Game.Heat;

/// <summary>What stands on the stove and heats, whatever it does to food at the moment.</summary>
public sealed class StoveHeaters : Group
{
    public override IReadOnlyList<GroupPredicate> Predicates { get; } =
    [
        static entity =>
        {
            var heater = entity.Require<HeaterComponent>();
            return heater.HeatType.Select(_ => IsCookware(heater));
        },
    ];

    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components = [typeof(HeaterComponent)];
        base.Initialize(eventSystem, poolManager);
    }

    private static bool IsCookware(HeaterComponent heater) =>
        heater.Get<PanComponent>() != null
        || heater.Get<WokPanComponent>() != null
        || heater.Get<PotComponent>() != null
        || heater.Get<DeepFryerComponent>() != null;
}

public sealed class BarbecueHeaters : Group
{
    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components = [typeof(HeaterComponent), typeof(BarbecueComponent)];
        base.Initialize(eventSystem, poolManager);
    }
}
