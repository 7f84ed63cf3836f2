using System.Globalization;
using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Flow.Stages;

public enum RecipeType
{
    Pasta = 0,
    Pizza = 1,
    Salad = 2,
    Sandwich = 3,
    Wok = 4,
    None = 5,
    Any = 6,
    Smoothie = 7,
}

public static class RecipeUtilities
{
    public static readonly IReadOnlyDictionary<RecipeType, string> IDStringTable =
        NameTable.Of<RecipeType>();

    public static string AsString(this RecipeType recipe) =>
        IDStringTable.TryGetValue(recipe, out var name)
            ? name
            : ((int)recipe).ToString(CultureInfo.InvariantCulture);
}

/// <summary>The recipe that something belongs to: a tool, a panel, a viewpoint, or the recipe's own entity.</summary>
public sealed class RecipeTagComponent : ComponentBehaviour
{
    [Persistent]
    public RecipeType RecipeName;
}

public static class RecipeTagExtensions
{
    /// <summary>Without a recipe tag a thing serves every recipe.</summary>
    public static bool Serves(this IEntity entity, RecipeType? recipe) =>
        entity.GetComponent<RecipeTagComponent>() is not { } tag || tag.RecipeName == recipe;
}

/// <summary>The positions at which something belongs, as masks.</summary>
public sealed class StageTagComponent : ComponentBehaviour
{
    [Persistent]
    public StepStage State;
}
