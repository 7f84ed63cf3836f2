using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Fluids.Liquids;

/// <summary>Mixes the colour of a blender's or juicer's liquid from the food that it catches, and shows it.</summary>
public sealed class LiquidColorSystem : SystemBehaviour
{
    private const float ItemAlpha = .5f;
    private static readonly Color NoItem = new(1, 1, 1, 0);

    private Group liquids = null!;

    public static void SetLiquidColors(
        Renderer renderer,
        Color main,
        Color first,
        Color second,
        Color third
    )
    {
        renderer.Values.Set(ShaderValue.MainColor, main);
        renderer.Values.Set(ShaderValue.Color1, first);
        renderer.Values.Set(ShaderValue.Color2, second);
        renderer.Values.Set(ShaderValue.Color3, third);
    }

    protected override void OnInitialize() =>
        liquids = CreateGroup(typeof(ProcessedLiquidComponent));

    protected override void OnEnable() => ForEach(liquids, SetUpLiquid);

    private void SetUpLiquid(IEntity entity)
    {
        var liquid = entity.Require<ProcessedLiquidComponent>();
        liquid.CurrentColor.Subscribe(color => ShowColor(liquid, color)).AddTo(Disposer, liquid);
        liquid.Absorber.Items.ObserveAdd().Subscribe(_ => Mix(liquid)).AddTo(Disposer, liquid);
    }

    private static void ShowColor(ProcessedLiquidComponent liquid, Color color)
    {
        foreach (var renderer in liquid.LiquidRenderers)
            SetLiquidColors(renderer, color, Item(0), Item(1), Item(2));

        Color Item(int index) =>
            index < liquid.ItemColors.Count ? liquid.ItemColors[index] : NoItem;
    }

    /// <summary>From all that is in the jar, so that a piece that bounces out and in again doesn't count twice.</summary>
    private static void Mix(ProcessedLiquidComponent liquid)
    {
        var items = liquid.Absorber.Items;
        liquid.ItemColors.Clear();
        liquid.ItemColors.AddRange(
            items.Select(static item => ColorOf(item).WithAlpha(ItemAlpha)).Distinct()
        );
        var sum = items
            .Select(static item => (Vector4)ColorOf(item) * ShareOf(item))
            .Aggregate(Vector4.Add);
        liquid.TargetColor.Value = Color.From(sum / items.Sum(ShareOf)).WithAlpha(1);
    }

    private static Color ColorOf(SceneObject food) =>
        food.Get<ColorComponent>()!.BlenderColor.Value;

    /// <summary>Of the whole food: a strawberry colours as much as a watermelon.</summary>
    private static float ShareOf(SceneObject food) =>
        food.Get<SliceComponent>() is { StartingVolume: > 0, Volume.Value: > 0 } slice
            ? slice.Volume.Value / slice.StartingVolume
            : 1;
}
