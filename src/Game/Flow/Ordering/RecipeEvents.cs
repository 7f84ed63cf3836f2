using Saucepan.Engine.Objects;

namespace Saucepan.Game.Flow.Ordering;

/// <summary>A recipe was picked in the menu, and may still change.</summary>
public sealed record RecipeSelectedEvent(Transform SelectedRecipe);

/// <summary>A recipe was ordered; its dish lies at the order slot, still empty.</summary>
public sealed record RecipeOrderedEvent(IEntity Recipe, Transform Dish);
