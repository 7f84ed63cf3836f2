using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Inventory;

namespace Saucepan.Game.Cutting;

public static class SliceUtilities
{
    public const float DefaultGlobalMinCutVolume = 0;

    private static readonly PerWorld<float> MinCutVolume = new(static () =>
        DefaultGlobalMinCutVolume
    );

    /// <summary>Nothing smaller is cut anywhere in this game; infinity stops all cutting.</summary>
    public static float GlobalMinCutVolume
    {
        get => MinCutVolume.Value;
        set => MinCutVolume.Value = value;
    }

    /// <summary>The mesh that a knife meets: dough as it is bent now. Don't rewrite it.</summary>
    public static Mesh? ShapeOrNull(this SceneObject thing) =>
        thing.Get<MeshRenderer>()?.SharedMesh ?? thing.Get<SkinnedMeshRenderer>()?.Baked;

    /// <summary>Of a group of containers, the one in use that lists this piece.</summary>
    internal static OutsideFoodComponent? ContainerOf(this Group containers, IEntity piece) =>
        containers
            .Entities.Select(static entity => entity.Require<OutsideFoodComponent>())
            .FirstOrDefault(open => open.SceneObject.ActiveSelf && open.Pieces.Contains(piece));

    /// <summary>Where it is seen. A part keeps the pivot of the whole, so its position is not its middle.</summary>
    public static Vector3 Middle(this SceneObject thing) =>
        thing.ShapeOrNull() is { } mesh
            ? thing.Transform.TransformPoint(mesh.Bounds.Center)
            : thing.Transform.Position;

    /// <summary>Whether most of it is on the side that a plane of the world faces. A wedge's box may have its middle on the other.</summary>
    public static bool LiesBefore(this SceneObject thing, Plane plane)
    {
        var sum = Vector3.Zero;
        var vertices = thing.ShapeOrNull()?.Vertices ?? [];
        foreach (var vertex in vertices)
            sum += vertex;
        var mean = thing.Transform.TransformPoint(sum / Math.Max(vertices.Length, 1));
        return Plane.DotCoordinate(plane, mean) > 0;
    }
}
