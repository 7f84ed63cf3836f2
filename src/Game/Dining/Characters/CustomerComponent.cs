using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;

namespace Saucepan.Game.Dining.Characters;

/// <summary>A character that may be let in to eat.</summary>
public sealed class CustomerComponent : ComponentBehaviour
{
    /// <summary>Kept up to date, like <see cref="HasPaid"/>. No rule reads them.</summary>
    [Persistent]
    public RecipeType OrderedRecipe;

    [Persistent]
    public bool HasPaid;

    /// <summary>Where a portrait camera looks.</summary>
    [Persistent]
    public Transform? PortraitCameraAnchor;

    [Persistent]
    public SceneObject? CoinTemplate;

    /// <summary>Where this customer's coins start.</summary>
    [Persistent]
    public Transform? CoinAnchor;
}
