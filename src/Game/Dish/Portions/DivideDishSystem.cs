using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Effects;

namespace Saucepan.Game.Dish.Portions;

/// <summary>Hands the dish's ingredients out to portions: one each if they are few, else by where they lie.</summary>
public sealed class DivideDishSystem : SystemBehaviour
{
    private Group divisions = null!;

    [Inject]
    public DishEntities DishEntities { get; set; } = null!;

    protected override void OnInitialize() =>
        divisions = CreateGroup(typeof(DivideDishComponent), typeof(StageToggle));

    protected override void OnEnable() => ForEach(divisions, WatchToggle);

    private void WatchToggle(IEntity entity)
    {
        var division = entity.Require<DivideDishComponent>();
        entity.Require<StageToggle>().OnTriggered(() => Divide(division)).AddTo(Disposer, division);
    }

    private void Divide(DivideDishComponent division)
    {
        if (DishEntities.GetDishAsync().Result is not { } dish)
            return;
        dish.Ingredients = dish.Ingredients.FindAll(static food => food.IsAlive());
        DropMissingParts(dish);
        if (dish.Ingredients.Count == 0)
            return;
        var earlier = dish.DishParts.Count;
        for (var i = 0; i < division.Count.Value; i++)
            AddPart(dish, division);
        HandOut(dish, division);
        foreach (var part in dish.DishParts.ToArray())
            Finish(part, dish);
        foreach (var part in dish.DishParts.Skip(earlier))
            TieFluidsToShare(part);
    }

    private void AddPart(DishComponent dish, DivideDishComponent division)
    {
        var made = TemplateFactory.Instantiate(
            division.DishPartTemplate!,
            division.Container.Value!.SceneObject
        );
        made.Transform.Position = division.Center.Value!.Position;
        if (made.Get<DishPartComponent>() is not { } part)
            return;
        part.ParentDish = dish;
        dish.DishParts.Add(part);
    }

    private static void HandOut(DishComponent dish, DivideDishComponent division)
    {
        var count = Math.Min(division.Count.Value, dish.DishParts.Count);
        if (count == 0)
            return;
        var isOneEach = count >= dish.Ingredients.Count;
        var shares = dish
            .Ingredients.Index()
            .ToLookup(
                food => isOneEach ? food.Index : SectorOf(food.Item, division.Center.Value!, count),
                static food => food.Item
            );
        foreach (var part in dish.DishParts)
            part.Pieces.Clear();
        foreach (var share in shares)
        {
            var part = dish.DishParts[share.Key];
            // The finger holds a portion by its pivot, so that lies right below the food. A glass turns about
            // its own foot, wherever its umbrella leans.
            if (
                !part.IsReady.Value
                && part.Affordance != FoodAffordance.Drink
                && VisibleBox.Around(share) is { } box
            )
                part.Transform.Position = box.Center with { Y = box.Min.Y };
            foreach (var food in share)
            {
                part.Pieces.Add(food);
                food.SceneObject.SetParent(part.SceneObject);
            }
        }
    }

    private static int SectorOf(Transform food, Transform center, int count)
    {
        // A cut piece keeps the pivot of the whole food, which may lie far from it.
        var way = (VisibleBox.Around([food])?.Center ?? food.Position) - center.Position;
        var turns =
            MathF.Atan2(Vector3.Dot(way, center.Forward), Vector3.Dot(way, center.Right))
            / MathF.Tau;
        return Math.Min((int)((turns < 0 ? turns + 1 : turns) * count), count - 1);
    }

    private void Finish(DishPartComponent part, DishComponent dish)
    {
        part.IsReady.Value = true;
        if (!part.Pieces.Any(IsEdible))
        {
            part.SceneObject.Destroy();
            return;
        }
        part.SceneObject.Activity()
            .Deactivated.Subscribe(_ => DropMissingParts(dish))
            .AddTo(Disposer, dish, part);
        part.Color = ColorOf(part.SceneObject) ?? part.Color;
    }

    private static bool IsEdible(Transform piece) =>
        piece.OrNull()?.SceneObject is { ActiveSelf: true } food
        && food.GetInChildren<Collider>() != null;

    private static void DropMissingParts(DishComponent dish)
    {
        for (var i = dish.DishParts.Count - 1; i >= 0; i--)
            if (!dish.DishParts[i].IsAlive())
                dish.DishParts.RemoveAt(i);
    }

    /// <summary>Sauce hides the colours of what lies below it.</summary>
    private static Color? ColorOf(SceneObject part)
    {
        var blobs = part.GetAllInChildren<SauceMushComponent>()
            .ConvertAll(static blob => blob.Get<ColorComponent>()?.BaseColor.Value ?? Color.Clear);
        if (Average(blobs) is { } sauce && sauce != Color.Clear)
            return sauce;
        var colors = part.GetAllInChildren<ColorComponent>()
            .ConvertAll(static food => food.BlenderColor.Value);
        var particles = part.GetAllInChildren<ParticleSystem>()
            .ConvertAll(static system => system.StartColor.At(0, 1));
        if (Average(particles) is { } sprinkled)
            colors.Add(sprinkled);
        return Average(colors);
    }

    private static Color? Average(List<Color> colors) =>
        colors.Count == 0
            ? null
            : Color.From(
                colors.Aggregate(Vector4.Zero, static (sum, color) => sum + color) / colors.Count
            );

    /// <summary>A drink and its cream sink as the portion is used up.</summary>
    private void TieFluidsToShare(DishPartComponent part)
    {
        ReactiveValue<float>[] levels =
        [
            .. part
                .SceneObject.GetAllInChildren<LiquidComponent>(includeInactive: true)
                .Select(static liquid => liquid.Percent),
            .. part
                .SceneObject.GetAllInChildren<CreamComponent>(includeInactive: true)
                .Select(static cream => cream.Percent),
        ];
        if (levels.Length == 0)
            return;
        part.PercentageRemaining.Pairwise()
            .Subscribe(share =>
            {
                foreach (var level in levels)
                    level.Value *=
                        share.Previous > 0 ? MathF.Max(share.Current, 0) / share.Previous : 0;
            })
            .AddTo(Disposer, part);
    }
}
