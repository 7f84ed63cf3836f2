using Saucepan.Engine.Objects;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Flow.Ordering;

/// <summary>A recipe's card in the menu book.</summary>
public sealed class RecipeContainerComponent : ComponentBehaviour
{
    /// <summary>Its place in the book, from 0.</summary>
    [Persistent]
    public int Index;

    /// <summary>Where the badge of the ordering customer stands beside the card; taken over from its anchor.</summary>
    [Persistent]
    public Vector3 CharacterPortraitOffset;
}

/// <summary>A place for a card on the open pages.</summary>
public sealed class RecipeAnchorComponent : ComponentBehaviour
{
    /// <summary>The lowest is filled first.</summary>
    [Persistent]
    public readonly ReactiveValue<int> Index = new();

    [Persistent]
    public Vector3 CharacterPortraitOffset;
}

/// <summary>A tab at the book's edge that leads to a recipe.</summary>
public sealed class BookmarkComponent : ComponentBehaviour
{
    [Persistent]
    public RecipeContainerComponent? TargetRecipe;
}

/// <summary>Marks the objects of the menu.</summary>
public sealed class GameMenuComponent : ComponentBehaviour;
