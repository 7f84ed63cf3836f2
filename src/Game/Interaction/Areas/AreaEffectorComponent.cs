using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Interaction.Touch;

namespace Saucepan.Game.Interaction.Areas;

/// <summary>An area over a work surface that calms what moves in it and holds it still while nobody touches it.</summary>
public sealed class AreaEffectorComponent : ComponentBehaviour
{
    [Persistent]
    public float Drag { get; set; }

    [Persistent]
    public float AngularDrag { get; set; }

    /// <summary>Whom it affects.</summary>
    [Persistent]
    public int Layers { get; set; }

    [Persistent]
    public Collider? TriggerArea { get; set; }

    /// <summary>A finger on this area wakes what lies in it. Without one, nothing is ever held still.</summary>
    [Persistent]
    public InteractableComponent? InteractableArea { get; set; }
}
