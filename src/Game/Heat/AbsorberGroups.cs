/*
 * Narrows groups of absorbers by type: the base class tests each entity's Type against the list
 * that a sealed subclass hands it.
 */
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Heat;

/// <summary>Containers of some kinds. The kind they have when they come is the one that counts.</summary>
public abstract class AbsorbersOfType(params AbsorbType[] types) : Group
{
    public override IReadOnlyList<GroupPredicate> Predicates { get; } =
    [entity => Observable.Return(types.Contains(entity.Require<AbsorberComponent>().Type))];

    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        // The predicate's Require counts on this component, so it is named before the base class
        // initializes the group.
        Components = [typeof(AbsorberComponent)];
        base.Initialize(eventSystem, poolManager);
    }
}

public sealed class StoveAbsorbers()
    : AbsorbersOfType(AbsorbType.Pot, AbsorbType.Pan, AbsorbType.DeepFryer, AbsorbType.Wok);

public sealed class BarbecueAbsorbers() : AbsorbersOfType(AbsorbType.BBQ);

public sealed class OvenAbsorbers() : AbsorbersOfType(AbsorbType.Oven);
