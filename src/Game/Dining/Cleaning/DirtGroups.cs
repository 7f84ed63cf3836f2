using Saucepan.Game.Dish.Dishware;

namespace Saucepan.Game.Dining.Cleaning;

/// <summary>Things of some kind, for as long as they are dirty.</summary>
public abstract class DirtyThings(params Type[] kind) : Group
{
    public override IReadOnlyList<GroupPredicate> Predicates { get; } =
    [static entity => entity.Require<DirtComponent>().IsDirty];

    public override void Initialize(IEventSystem eventSystem, IPoolManager poolManager)
    {
        Components = [typeof(DirtComponent), .. kind];
        base.Initialize(eventSystem, poolManager);
    }
}

public sealed class DirtyObjects() : DirtyThings;

public sealed class DirtyDishware() : DirtyThings(typeof(SimpleDishwareComponent));

public sealed class DirtyTablecloths() : DirtyThings(typeof(TableclothComponent));
