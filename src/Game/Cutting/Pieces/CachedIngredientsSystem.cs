using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Heat;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Ui.Toggles;
using Saucepan.Game.Recipes.Pizza;

namespace Saucepan.Game.Cutting.Pieces;

/// <summary>A piece leaves play. Each is reported once, by whoever takes it away.</summary>
public sealed record DestroyIngredientEvent(SceneObject? Ingredient);

/// <summary>A piece that had been put by is back in play as another food.</summary>
public sealed record CachedIngredientInstantiateEvent(IEntity Entity);

/// <summary>Marks authored ingredients.</summary>
public sealed class SimpleIngredientComponent : ComponentBehaviour;

/// <summary>
/// Puts by the pieces that leave play, below its own object, and hands them out again: cutting makes many pieces at
/// once, and new ones cost more.
/// </summary>
public sealed class CachedIngredientsSystem : SystemBehaviour
{
    /// <summary>One more piece is taken while no more than this many are there.</summary>
    [Persistent]
    public float Max { get; set; } = 99;

    /// <summary>The oldest first.</summary>
    public List<SceneObject> Ingredients { get; } = [];

    /// <summary>What makes one food different from another.</summary>
    public List<Type> IncludeTypes { get; } =
    [
        typeof(SliceComponent),
        typeof(FixedSliceableComponent),
        typeof(ShapeComponent),
        typeof(ColorComponent),
        typeof(GlossyComponent),
        typeof(HeatableComponent),
        typeof(TasteComponent),
        typeof(BuoyancyComponent),
        typeof(FoodTypeComponent),
        typeof(VolumeComponent),
        typeof(TransformDataComponent),
        typeof(GravityScaleComponent),
    ];

    public List<Type> IgnoreTypes { get; } = [typeof(MeshRenderer), typeof(Body)];

    [Inject]
    public StreamSystem StreamSystem { get; set; } = null!;

    /// <summary>
    /// A piece that became a copy of the template in all but its place and its mesh, which are the caller's to set. None
    /// are left: make a new one.
    /// </summary>
    public SceneObject? Instantiate(SceneObject template, Transform? parent)
    {
        if (
            Ingredients.Find(piece => piece.IsAlive() && CanBecome(piece, template))
            is not { } piece
        )
            return null;
        piece.Name = template.Name;
        piece.SetParent(parent?.SceneObject);
        piece.SetActive(template.ActiveSelf);
        if (piece.Get<MeshRenderer>() is { } look && template.Get<MeshRenderer>() is { } model)
        {
            look.SharedMaterial = model.SharedMaterial;
            // A copy of its own, so that the two brown one by one.
            _ = look.Material;
        }
        Ingredients.Remove(piece);
        if (
            piece.Get<EntityBehaviour>() is { } own
            && template.Get<EntityBehaviour>() is { } original
        )
        {
            var text = original.Entity.Serialize(IncludeTypes, IgnoreTypes);
            own.Entity.Deserialize(text, IncludeTypes, IgnoreTypes);
            EventSystem.Publish(new CachedIngredientInstantiateEvent(own.Entity));
        }
        return piece;
    }

    protected override void OnEnable()
    {
        OnEvent<DestroyIngredientEvent>(gone => PutBy(gone.Ingredient.OrNull()));
        // Also when the restaurant is left: the pieces would keep its kitchen in memory.
        StreamSystem.RecipeStartedAndFaded.Subscribe(_ => Clear()).AddTo(Disposer);
    }

    /// <summary>Only values are copied, so a food that has no slices, like the melon, can't become another one's shred.</summary>
    private static bool CanBecome(SceneObject piece, SceneObject template) =>
        piece.Get<FixedSliceableComponent>() != null
        || template.Get<FixedSliceableComponent>() == null;

    private void PutBy(SceneObject? piece)
    {
        // Reported twice, it would be handed out twice.
        if (piece == null || Ingredients.Contains(piece))
            return;
        if (Ingredients.Count > Max)
        {
            piece.Destroy();
            return;
        }
        piece.SetActive(false);
        piece.SetParent(SceneObject);
        // A pizza's dough can't come back as another food.
        if (piece.Get<DoughComponent>() != null)
            piece.Destroy();
        else
            Ingredients.Add(piece);
    }

    private void Clear()
    {
        foreach (var piece in Ingredients)
            piece.OrNull()?.Destroy();
        Ingredients.Clear();
    }
}
