using Saucepan.Engine.Objects;

namespace Saucepan.Game.Recipes.Salad;

/// <summary>One of the pieces that a leaf falls apart into. Lettuce from the fridge has none.</summary>
public sealed class LettucePieceComponent : ComponentBehaviour
{
    /// <summary>Its leaf has left the head for the bowl.</summary>
    [Persistent]
    public bool IsPulled;
}

/// <summary>For undo: this piece of a leaf goes into the bowl.</summary>
public sealed record RecordLettuceAdd(SceneObject Target);
