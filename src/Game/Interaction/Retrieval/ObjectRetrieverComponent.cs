using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Interaction.Anchors;

namespace Saucepan.Game.Interaction.Retrieval;

/// <summary>Catches what falls off a station and has it brought back.</summary>
public sealed class ObjectRetrieverComponent : ComponentBehaviour
{
    /// <summary>Where food comes back to. None: the nearest drop point there is.</summary>
    [Persistent]
    public InputAnchorComponent? InputAnchor;

    [Persistent]
    public Collider? TriggerArea;
}
