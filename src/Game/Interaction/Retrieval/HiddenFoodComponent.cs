using Saucepan.Engine.Objects;

namespace Saucepan.Game.Interaction.Retrieval;

/// <summary>Beside a retriever: it also fetches food that comes to rest where no finger can get at it.</summary>
public sealed class HiddenFoodComponent : ComponentBehaviour
{
    /// <summary>What buttons and trays cover of the screen: at the left and right, and at the top and bottom.</summary>
    [Persistent]
    public Vector2 Margins { get; set; }

    /// <summary>All that rests outside a vessel is fetched, even where a finger could reach it.</summary>
    [Persistent]
    public bool TakesAll { get; set; }
}
