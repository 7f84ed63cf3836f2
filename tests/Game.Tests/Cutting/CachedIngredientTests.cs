/*
 * Exercises the store that keeps cut pieces for reuse. Publishing a DestroyIngredientEvent puts a
 * piece into CachedIngredientsSystem while there is room, and Instantiate hands a stored one out
 * again, made over to match a template, or gives null when none fits. Leave and AddFood feed the
 * store through the Restaurant, and Tint reads the overlay colour from a food's material to show
 * how it is browned.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Tests.Flow;

namespace Saucepan.Game.Tests.Cutting;

public sealed class CachedIngredientTests : IDisposable
{
    private readonly Restaurant kitchen = new(kernel =>
    {
        kernel.Add<StreamSystem>();
        kernel.Add<CachedIngredientsSystem>();
        kernel.Add<ColorSystem>();
    });

    private CachedIngredientsSystem Pieces => kitchen.Resolve<CachedIngredientsSystem>();

    public void Dispose() => kitchen.Dispose();

    [Fact]
    public void A_piece_comes_back_as_a_copy_of_another_food()
    {
        var handedOut = new List<IEntity>();
        kitchen
            .Events.OnEvent<CachedIngredientInstantiateEvent>()
            .Subscribe(e => handedOut.Add(e.Entity));
        var carrot = AddFood("Carrot", FoodType.Carrot);
        var tofu = AddFood("Tofu", FoodType.Tofu);
        tofu.Get<HeatableComponent>()!.FriedPercent.Value = 0.5f;
        var board = kitchen.Add("Board");
        Leave(carrot);
        // The same piece is left twice on purpose: it must be stored once, or it could be handed
        // out to two places.
        Leave(carrot);
        Assert.Equal((false, 1), (carrot.ActiveSelf, Pieces.Ingredients.Count));

        Assert.Same(carrot, Pieces.Instantiate(tofu, board.Transform));
        Assert.Null(Pieces.Instantiate(tofu, board.Transform));
        Assert.Equal(("Tofu", true, board), (carrot.Name, carrot.ActiveInHierarchy, carrot.Parent));
        Assert.Equal(FoodType.Tofu, carrot.Get<FoodTypeComponent>()!.Type);
        Assert.Equal(0.5f, carrot.Get<HeatableComponent>()!.FriedPercent.Value);
        // The event comes for the successful request alone; the one that returned null adds
        // nothing.
        Assert.Equal([carrot.Get<EntityBehaviour>()!.Entity], handedOut);

        // From now on it browns as tofu, and alone.
        carrot.Get<HeatableComponent>()!.BurntPercent.Value = 1;
        Assert.Equal(carrot.Get<ColorComponent>()!.BaseColor.Value, Tint(carrot));
        // Only the carrot was burnt, so equal tints would mean that the two still share a colour.
        Assert.NotEqual(Tint(tofu), Tint(carrot));
    }

    [Fact]
    public void A_food_without_slices_is_not_handed_out_as_a_shred()
    {
        // The melon has no FixedSliceableComponent but the template has one, so the store must
        // pass over it although it was left first. The second request gives null for the same
        // reason.
        var melon = AddFood("Melon", FoodType.Watermelon);
        var (carrot, shred) = (AddFood("Carrot", FoodType.Carrot), AddFood("Shred", FoodType.Tofu));
        carrot.Add<FixedSliceableComponent>();
        shred.Add<FixedSliceableComponent>();
        Leave(melon);
        Leave(carrot);

        Assert.Same(carrot, Pieces.Instantiate(shred, null));
        Assert.Null(Pieces.Instantiate(shred, null));
    }

    [Fact]
    public void A_carrot_handed_out_as_tofu_fries_like_tofu()
    {
        var carrot = AddFood("Carrot", FoodType.Carrot);
        var tofu = AddFood("Tofu", FoodType.Tofu);
        tofu.Get<ColorComponent>()!.FriedOverlayColor = new(1, 0.8f, 0.2f);
        Leave(carrot);
        Pieces.Instantiate(tofu, null);

        // Fully fried, the overlay is the tofu's colour and alpha divided by three: about (0.333,
        // 0.267, 0.067, 0.333).
        carrot.Get<HeatableComponent>()!.FriedPercent.Value = 1;

        // A third of the way from no tint.
        Assert.Equal(0, Vector4.Distance(new Vector4(1, 0.8f, 0.2f, 1) / 3, Tint(carrot)), 1e-3);
    }

    [Fact]
    public void A_hundred_pieces_are_kept_until_the_next_recipe()
    {
        var pieces = Enumerable.Range(0, 101).Select(i => kitchen.Add($"{i}")).ToArray();
        foreach (var piece in pieces)
            Leave(piece);
        kitchen.Tick();
        // Piece 99 is the hundredth and still fits; piece 100 is one too many and is destroyed.
        Assert.Equal([true, false], new[] { pieces[99].IsAlive(), pieces[100].IsAlive() });

        // A stored piece can die elsewhere; the store must skip it and give the next in order of
        // arrival.
        pieces[0].DestroyNow();
        Assert.Same(pieces[1], Pieces.Instantiate(kitchen.Add("Template"), null));

        var recipe = kitchen.Add("Wok", new RecipeTagComponent { RecipeName = RecipeType.Wok });
        kitchen
            .Resolve<StreamSystem>()
            .RecipeStartedAndFaded.SetAndNotify(recipe.Get<EntityBehaviour>()!.Entity);
        kitchen.Tick();
        Assert.Empty(Pieces.Ingredients);
        // Pieces 0 and 1 are left out: one is already destroyed, and the other was handed out and
        // no longer belongs to the store.
        Assert.DoesNotContain(pieces.Skip(2), piece => piece.IsAlive());
    }

    private static Color Tint(SceneObject food) =>
        Color.From(food.Get<MeshRenderer>()!.SharedMaterial!.Values.Get(ShaderValue.Overlay));

    private void Leave(SceneObject piece) =>
        kitchen.Events.Publish(new DestroyIngredientEvent(piece));

    private SceneObject AddFood(string name, FoodType type) =>
        kitchen.Add(
            name,
            new FoodTypeComponent { Type = type },
            new HeatableComponent(),
            new ColorComponent(),
            new MeshRenderer { SharedMaterial = Material.Food(name), SharedMesh = new() }
        );
}
