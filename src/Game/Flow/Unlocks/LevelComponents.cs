using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Flow.Unlocks;

/// <summary>How far a recipe has come; it follows the player's level.</summary>
public sealed class LevelUpComponent : ComponentBehaviour
{
    [Persistent]
    public ReactiveValue<int> Level { get; } = new();
}

internal static class RecipeLevels
{
    /// <summary>The level of the recipe with this name, as soon as that recipe is among these; then the end.</summary>
    public static Observable<LevelUpComponent> LevelOf(this Group recipes, RecipeType name) =>
        recipes
            .OnAdd()
            .Where(recipe => recipe.Require<RecipeTagComponent>().RecipeName == name)
            .Take(1)
            .Select(static recipe => recipe.Require<LevelUpComponent>());
}

/// <summary>From which level on an item can be used; 0: always.</summary>
public sealed class LevelRequirementComponent : ComponentBehaviour
{
    [Persistent]
    public int RequiredLevel { get; set; }
}
