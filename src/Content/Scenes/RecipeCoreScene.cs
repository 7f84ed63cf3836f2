/*
 * Readies and builds what the recipes in the catalogue share: their dishware, their items and the
 * condiment boxes. Prepare does the heavy work ahead, in parallel over the recipes; Build then
 * goes through the same catalogue one by one and puts the objects into the scene.
 */
using Saucepan.Content.Condiments;
using Saucepan.Content.Recipes;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Unlocks;

namespace Saucepan.Content.Scenes;

/// <summary>What every recipe needs, whatever is cooked; it brings in the kitchen's room.</summary>
internal static class RecipeCoreScene
{
    public static readonly SceneDefinition Definition = new(SceneSets.RecipeCore, Build, Prepare);

    public static void Prepare()
    {
        // Recipes run on several threads, so preparing one must not change what another reads.
        // Within a recipe the dishware comes first, and the condiment boxes wait until the whole
        // loop has ended.
        Parallel.ForEach(
            RecipeCatalog.All,
            static recipe =>
            {
                recipe.Dishware.Prepare();
                recipe.Prepare();
            }
        );
        CondimentRules.PrepareBoxes();
    }

    private static void Build(Scene scene)
    {
        scene.Carry(SceneSets.Recipe);
        scene
            .Add("RecipeItems")
            .Add(
                new RecipeItemLoadingSystem
                {
                    PizzaItems = ItemsOf(RecipeType.Pizza),
                    PastaItems = ItemsOf(RecipeType.Pasta),
                    WokItems = ItemsOf(RecipeType.Wok),
                    SaladItems = ItemsOf(RecipeType.Salad),
                    SandwichItems = ItemsOf(RecipeType.Sandwich),
                    SmoothieItems = ItemsOf(RecipeType.Smoothie),
                }
            );
        foreach (var recipe in RecipeCatalog.All)
        {
            recipe.Dishware.Build(scene);
            recipe.Build(scene);
        }
        CondimentRules.BuildBoxes(scene);
        // Here, so that the dirty copies stay until the table is clean.
        scene.Add("UsedDishware").Add<DishwareSystem>();
    }

    /// <summary>
    /// Looks the recipe up in the catalogue and has it make its item sets, so a type assigned above
    /// needs an entry there.
    /// </summary>
    private static List<ItemSet> ItemsOf(RecipeType recipe) => RecipeCatalog.Of(recipe).MakeItems();
}
