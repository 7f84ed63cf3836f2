using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;
using Saucepan.Engine.Values;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Heat;
using Saucepan.Game.Inventory;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Game.Presentation.Effects;

/// <summary>
/// Tints food as it cooks. The tint moves whenever a share of the heat moves, and always on from where it is; it never
/// finds back to raw.
/// </summary>
public sealed class ColorSystem : SystemBehaviour
{
    private const float Speed = 10;

    public Group ColorEntities { get; private set; } = null!;

    protected override void OnInitialize() =>
        ColorEntities = CreateGroup(
            typeof(HeatableComponent),
            typeof(ColorComponent),
            typeof(MeshRenderer),
            typeof(FoodTypeComponent)
        );

    protected override void OnEnable() => ForEach(ColorEntities, FollowHeat);

    private void FollowHeat(IEntity entity)
    {
        var heat = entity.Require<HeatableComponent>();
        var color = entity.Require<ColorComponent>();
        var renderer = entity.Require<MeshRenderer>();
        // Untouched paint is the same for everybody, so it may lie on the shared mesh.
        if (renderer.SharedMesh is { Paint.Length: 0 } mesh)
            mesh.Paint = new Color[mesh.Vertices.Length];

        // Read at every change: a reused or restored piece gets other colours.
        Darken(color, heat.BoiledPercent, () => color.BoiledOverlayColor);
        Darken(color, heat.SteamedPercent, () => color.SteamedOverlayColor);
        Darken(color, heat.GrilledPercent, () => color.GrilledOverlayColor);
        Darken(color, heat.FriedPercent, () => color.FriedOverlayColor);
        Darken(color, heat.BurntPercent, () => color.BurntOverlayColor);

        if (renderer.SharedMaterial?.Has(ShaderValue.Overlay) != true)
            return;
        color.BaseColor.Subscribe(Tint).AddTo(Disposer, color);
        Again<DragOutsideStart>(static e => e.Entity);
        Again<DragOutsideStartNonInstantiate>(static e => e.Entity);
        Again<CachedIngredientInstantiateEvent>(static e => e.Entity);
        Again<UndoPizzaIngredient>(static e => e.Entity);
        Again<RecoverIngredientEvent>(static e => e.Entity);

        // Restoring a piece writes its colour silently.
        void Again<T>(Func<T, IEntity> who) =>
            OnEvent<T>(e =>
                {
                    if (who(e).GetComponent<ColorComponent>() == color)
                        Tint(color.BaseColor.Value);
                })
                .AddTo(color);

        // Foods that share a material share their tint; blended pieces are each a kind of their own. A piece may have
        // become another food meanwhile, so both are asked again.
        void Tint(Color tint)
        {
            var isBlended = entity.GetComponent<FoodTypeComponent>()?.Type == FoodType.Piece;
            var material = isBlended ? renderer.Material : renderer.SharedMaterial;
            material?.Values.Set(ShaderValue.Overlay, tint);
        }
    }

    private void Darken(ColorComponent color, ReactiveValue<float> share, Func<Color> overlay) =>
        share
            .DistinctUntilChanged()
            // What it is now has coloured the food already, or every cut would darken both halves.
            .Skip(1)
            .Subscribe(p =>
            {
                Vector4 now = color.BaseColor.Value;
                var goal = now * (1 - p) + (Vector4)overlay() * p;
                color.BaseColor.Value = Color.From(
                    Vector4.Lerp(now, goal, MathF.Min(Clock.Delta * Speed, 1))
                );
            })
            .AddTo(Disposer, color);
}
