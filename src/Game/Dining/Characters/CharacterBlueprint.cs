using Saucepan.Engine.Objects;

namespace Saucepan.Game.Dining.Characters;

/// <summary>Adds nothing to its entity: a character's template brings all it needs.</summary>
public sealed class CharacterBlueprint : BlueprintBase
{
    /// <summary>Authored. No rule reads it.</summary>
    public Transform? TestTransform { get; init; }
}
