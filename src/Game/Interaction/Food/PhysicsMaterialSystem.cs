using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Interaction.Food;

/// <summary>An area whose visitors rub or slide like something else.</summary>
public sealed class PhysicsMaterialEffectorComponent : ComponentBehaviour
{
    [Persistent]
    public SurfaceMaterial? PhysicMaterial;

    [Persistent]
    public int Layers;

    [Persistent]
    public Collider? TriggerArea;
}

/// <summary>Lends the areas' material to whoever is inside.</summary>
public sealed class PhysicsMaterialSystem : SystemBehaviour
{
    private readonly Dictionary<Collider, SurfaceMaterial?> cachedValues = [];
    private Group physicsMaterialEffectors = null!;

    protected override void OnInitialize() =>
        physicsMaterialEffectors = CreateGroup(typeof(PhysicsMaterialEffectorComponent));

    protected override void OnEnable() => ForEach(physicsMaterialEffectors, SetUp);

    private void SetUp(IEntity entity)
    {
        var area = entity.Require<PhysicsMaterialEffectorComponent>();
        if (area.TriggerArea is not { } trigger)
            return;
        trigger.Visitors.Entered.Subscribe(visitor => Lend(area, visitor)).AddTo(Disposer, area);
        trigger
            .Visitors.Left.Subscribe(visitor =>
            {
                if (cachedValues.Remove(visitor, out var own))
                    TakeBack(area, visitor, own);
            })
            .AddTo(Disposer, area);
        trigger
            .SceneObject.Activity()
            .Deactivated.Subscribe(_ =>
            {
                foreach (var (visitor, own) in cachedValues)
                    TakeBack(area, visitor, own);
                cachedValues.Clear();
            })
            .AddTo(Disposer, area);
    }

    private void Lend(PhysicsMaterialEffectorComponent area, Collider visitor)
    {
        if (
            area.Layers.Contains(visitor.SceneObject.Layer)
            && cachedValues.TryAdd(visitor, visitor.Material)
        )
            visitor.Material = area.PhysicMaterial;
    }

    // A collider that got another material meanwhile keeps that.
    private static void TakeBack(
        PhysicsMaterialEffectorComponent area,
        Collider visitor,
        SurfaceMaterial? own
    )
    {
        if (visitor.IsAlive() && ReferenceEquals(visitor.Material, area.PhysicMaterial))
            visitor.Material = own;
    }
}
