/*
 * Holds one shared instance of each recipe in menu order and finds a recipe by its type.
 */
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Content.Recipes;

internal static class RecipeCatalog
{
    /// <summary>In the order of the menu.</summary>
    public static readonly IReadOnlyList<RecipeDefinition> All =
    [
        new PizzaRecipe(),
        new SaladRecipe(),
        new PastaRecipe(),
        new SandwichRecipe(),
        new WokRecipe(),
        new SmoothieRecipe(),
    ];

    /// <summary>
    /// Throws if no entry has this type, so a new type needs its recipe in the list.
    /// </summary>
    public static RecipeDefinition Of(RecipeType type) => All.First(recipe => recipe.Type == type);
}
