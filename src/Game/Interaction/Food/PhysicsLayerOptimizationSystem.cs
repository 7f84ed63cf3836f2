using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Fluids.Stirring;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Interaction.Tools;
using Saucepan.Game.Recipes.Salad;
using static Saucepan.Game.Foundation.Layering.LayerUtilities;

namespace Saucepan.Game.Interaction.Food;

/// <summary>
/// Spreads food over several layers, which a scene may let pass through each other. Masks with "Food" get them all.
/// </summary>
public sealed class PhysicsLayerOptimizationSystem : SystemBehaviour
{
    /// <summary>The next item still goes there, and only then the next layer's turn comes.</summary>
    private const int MaxItemsPerLayer = 5;

    private static readonly int[] FoodLayers = [FoodLayer00, FoodLayer01];

    private readonly Dictionary<Type, Group> groups = [];

    protected override void OnInitialize()
    {
        groups[typeof(PhysicsLayerEffectorComponent)] = CreateGroup(
            typeof(AbsorberComponent),
            typeof(PhysicsLayerEffectorComponent)
        );
        groups[typeof(LettuceComponent)] = CreateGroup(
            typeof(ViewComponent),
            typeof(LettuceComponent)
        );
        foreach (
            var type in (Type[])
                [
                    typeof(DragComponent),
                    typeof(DragItemComponent),
                    typeof(AbsorberComponent),
                    typeof(StirrerComponent),
                    typeof(PourableParticlesComponent),
                    typeof(CombineMeshComponent),
                ]
        )
            groups[type] = CreateGroup(type);
    }

    protected override void OnEnable()
    {
        ForEach<PhysicsLayerEffectorComponent>(Spread);
        var turn = 0;
        ForEach<LettuceComponent>(entity => SpreadLeaves(entity, ref turn));
        Widen<DragComponent>(tool =>
        {
            Widen(ref tool.draggerMask);
            Widen(ref tool.releaseMask);
        });
        Widen<DragItemComponent>(area =>
        {
            Widen(ref area.LayerMask, CombinedFoodLayerWithoutBase);
            Widen(ref area.ConstrainMask);
        });
        Widen<AbsorberComponent>(absorber => Widen(ref absorber.layerMask));
        Widen<StirrerComponent>(stirrer => Widen(ref stirrer.LayerMask));
        Widen<PourableParticlesComponent>(bottle => Widen(ref bottle.LayerMask));
        Widen<CombineMeshComponent>(combiner => Widen(ref combiner.layerMask));
    }

    private void ForEach<T>(Action<IEntity> act) =>
        groups[typeof(T)].OnAdd().Subscribe(act).AddTo(Disposer);

    private void Widen<T>(Action<T> widen)
        where T : class => ForEach<T>(entity => widen(entity.Require<T>()));

    private static void Widen(ref int mask) => Widen(ref mask, CombinedFoodLayer);

    private static void Widen(ref int mask, int more)
    {
        if (mask.Contains(FoodLayer))
            mask |= more;
    }

    private static void SpreadLeaves(IEntity entity, ref int turn)
    {
        if (entity.Require<ViewComponent>().Transforms is not [var head, ..])
            return;
        foreach (var leaf in head.SceneObject.GetAllInChildren<Body>(includeInactive: true))
            if (leaf.SceneObject.Layer == FoodLayer)
            {
                leaf.SceneObject.SetLayer(FoodLayers[turn], includeChildren: true);
                turn = (turn + 1) % FoodLayers.Length;
            }
    }

    private void Spread(IEntity entity)
    {
        var absorber = entity.Require<AbsorberComponent>();
        var mask = entity.Require<PhysicsLayerEffectorComponent>().Layers;
        var layers = Array.FindAll(Layers.Integers, layer => mask.Contains(layer));
        if (layers.Length == 0)
            return;
        var (place, count) = (0, 0);
        absorber
            .Items.ObserveAdd()
            .Subscribe(added =>
            {
                var item = added.Value;
                if (item.Get<Body>() == null || item.Layer != FoodLayer)
                    return;
                item.SetLayer(layers[place], includeChildren: true);
                if (++count > MaxItemsPerLayer)
                    (place, count) = ((place + 1) % layers.Length, 0);
            })
            .AddTo(Disposer, absorber);
    }
}
