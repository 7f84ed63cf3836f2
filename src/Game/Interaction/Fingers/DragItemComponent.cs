using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Values;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>A board, tray or counter on which fingers push loose food about.</summary>
public sealed class DragItemComponent : ComponentBehaviour
{
    /// <summary>What a finger can pick up.</summary>
    [Persistent]
    public int LayerMask = -1;

    [Persistent]
    public DragPlane DragPlane { get; set; }

    /// <summary>Held food stays in this box.</summary>
    [Persistent]
    public BoxCollider? ConstrainArea { get; set; }

    /// <summary>Without a box: held food is lifted onto these surfaces.</summary>
    [Persistent]
    public int ConstrainMask;

    public ReactiveValue<bool> Dragging { get; } = new();

    /// <summary>What each finger holds.</summary>
    public Dictionary<int, DragItemData> DragItemTable { get; } = [];

    /// <summary>Held food goes over what lies in its way.</summary>
    public bool LiftsFood => !ConstrainArea.IsAlive() && ConstrainMask != 0;

    /// <summary>Whether food is held that this very press picked up.</summary>
    public bool Holds(PointerEvent pointer) =>
        DragItemTable.TryGetValue(pointer.Finger, out var held) && held.Pointer == pointer;

    /// <summary>Whether any finger holds this body.</summary>
    public bool Holds(Body? body)
    {
        if (body != null)
            foreach (var held in DragItemTable.Values)
                if (held.Rigidbody == body)
                    return true;
        return false;
    }

    /// <summary>Whether a finger carries this body, and doesn't merely touch it.</summary>
    public bool Carries(Body body)
    {
        foreach (var held in DragItemTable.Values)
            if (held.Rigidbody == body && held.Pointer.IsDragging)
                return true;
        return false;
    }
}

/// <summary>Which way held food moves: over the counter, or upright before the camera.</summary>
public enum DragPlane
{
    Horizontal = 0,
    Vertical = 1,
}

/// <summary>A piece of food in a finger's hold. Written back whole after each change.</summary>
public record struct DragItemData
{
    public Body Rigidbody { get; set; }

    /// <summary>The one the finger came down on.</summary>
    public Collider Collider { get; set; }

    /// <summary>The press that picked it up; the same finger may come down again at once.</summary>
    public PointerEvent Pointer { get; set; }

    /// <summary>On the screen, from the finger to the middle of the collider.</summary>
    public Vector2 Offset { get; set; }

    /// <summary>In the body's own space, from the middle of the collider to the body's origin.</summary>
    public Vector3 CenterOffset { get; set; }

    /// <summary>The last step, in the world.</summary>
    public Vector3 Delta { get; set; }

    /// <summary>The tick of that step: a finger that then held still throws nothing.</summary>
    public long MovedFrame { get; set; }

    /// <summary>The box around the body when it was picked up.</summary>
    public Bounds Bounds { get; set; }

    public Plane Plane { get; set; }

    /// <summary>From the child's eye, for food that was taken from a dish or held over one.</summary>
    public HeldDistance? Distance { get; set; }

    /// <summary>Where it lay.</summary>
    public Pose Start { get; set; }

    /// <summary>Of the vessel that it is held over.</summary>
    public OpeningComponent? Opening { get; set; }
}

/// <summary>A finger moved some food on.</summary>
public readonly record struct DraggedIngredientEvent;
