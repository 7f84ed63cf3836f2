using Saucepan.Engine.Physics;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Game.Interaction.Retrieval;

/// <summary>Asks for food to be brought back to a station's drop point.</summary>
public sealed class ObjectRetrievalEvent
{
    public required Collider Collider { get; set; }
    public required CameraTargetTag CameraTag { get; set; }
}

/// <summary>Fallen food is being brought back.</summary>
public sealed class ObjectRetrievalStarted
{
    public required Collider Collider { get; set; }
}

/// <summary>It is at its drop point again.</summary>
public sealed class ObjectRetrievalCompleted
{
    public required Collider Collider { get; set; }
}
