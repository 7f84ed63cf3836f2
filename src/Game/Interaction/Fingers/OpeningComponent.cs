using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Interaction.Anchors;

namespace Saucepan.Game.Interaction.Fingers;

/// <summary>A vessel's opening, on the object of its body. Food that is seen over it is held so that it falls in.</summary>
public sealed class OpeningComponent : ComponentBehaviour
{
    /// <summary>The rim's height in the vessel's own space.</summary>
    [Persistent]
    public float Height { get; set; }

    /// <summary>Along the vessel's x and z.</summary>
    [Persistent]
    public Vector2 HalfSize { get; set; }

    [Persistent]
    public bool IsRound { get; set; }

    /// <summary>Of a dish on which food is laid down, not dropped.</summary>
    [Persistent]
    public InputAnchorComponent? Laying { get; set; }

    /// <summary>Whether food lies on a dish, where a mere touch must not move it.</summary>
    public static bool IsLaidOut(SceneObject food) => FindDish(food) != null;

    /// <summary>The dish on which food lies, also high on a heap.</summary>
    public static OpeningComponent? FindDish(SceneObject food) =>
        food.GetInParents<OpeningComponent>() is { Laying: not null } dish ? dish : null;

    public Vector3 Center => Transform.TransformPoint(new(0, Height, 0));

    public bool IsMetBy(Ray ray) =>
        ray.Meet(Center, Transform.Up) is { } point
        && Vector3.Distance(KeepInside(point, 0), point) < 0.001f;

    /// <summary>The nearest point at the same height that keeps this distance from the rim.</summary>
    public Vector3 KeepInside(Vector3 point, float distance) =>
        KeepInside(point, new Vector2(distance));

    /// <summary>The same with a distance along the vessel's x and another along its z.</summary>
    public Vector3 KeepInside(Vector3 point, Vector2 distance)
    {
        var local = Transform.InverseTransformPoint(point);
        var room = Vector2.Max(HalfSize - distance, Vector2.Zero);
        var flat = new Vector2(local.X, local.Z);
        if (!IsRound)
            flat = Vector2.Clamp(flat, -room, room);
        else if (flat.Length() > room.X)
            flat *= room.X / flat.Length();
        return Transform.TransformPoint(new(flat.X, local.Y, flat.Y));
    }
}
