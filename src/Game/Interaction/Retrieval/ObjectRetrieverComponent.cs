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

    /// <summary>What came out of a tray or of the condiments' box goes back there instead.</summary>
    [Persistent]
    public bool SendsHome;

    [Persistent]
    public Collider? TriggerArea;
}
