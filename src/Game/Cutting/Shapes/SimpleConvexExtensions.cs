using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Foundation.DeviceTiers;

namespace Saucepan.Game.Cutting.Shapes;

/// <summary>Simple colliders for meshes of any shape.</summary>
public static class SimpleConvexExtensions
{
    private const string BoxColliderStr = "BoxCollider";
    private const float FaceFactor = 0.9f;
    private const float BoundsFactor = 0.7f;

    /// <summary>Each mesh's most frequent normal, as it was when first asked for. An entry goes with its mesh.</summary>
    private static readonly ConditionalWeakTable<Mesh, StrongBox<Vector3>> MeshNormalTable = [];

    /// <summary>
    /// Fits the first box on or below the object, or a new one: onto the mesh's flat face if more than that share of the
    /// vertices lies on it, otherwise to the mesh's bounds times the factor.
    /// </summary>
    public static BoxCollider? CreateBoxCollider(
        this SceneObject thing,
        Mesh? mesh,
        float cullingPercent,
        float scaleFactor
    )
    {
        if (mesh == null)
            return null;
        var box =
            thing.GetInChildren<BoxCollider>(includeInactive: true)
            ?? new SceneObject(BoxColliderStr, thing) { Layer = thing.Layer }.Add<BoxCollider>();
        var (center, rotation, size) =
            FitToFace(mesh, Math.Clamp(cullingPercent, 0, 1))
            ?? (mesh.Bounds.Center, Quaternion.Identity, mesh.Bounds.Size * scaleFactor);
        box.Size = size;
        // On the food's own object only the box may move, not the food.
        if (box.SceneObject == thing)
        {
            (box.Center, box.Rotation) = (center, rotation);
            return box;
        }
        box.SceneObject.SetActive(true);
        var holder = box.Transform;
        (holder.LocalPosition, holder.LocalRotation, holder.LocalScale) = (
            center,
            rotation,
            Vector3.One
        );
        return box;
    }

    /// <param name="mesh">Null, here and below: the collider's own.</param>
    public static void ConvertToBox(this MeshCollider col, Mesh? mesh, float cullingPercent)
    {
        col.SceneObject.CreateBoxCollider(mesh ?? col.Mesh, cullingPercent, BoundsFactor);
        col.Enabled = false;
    }

    public static void ConvertToBoxLegacy(this MeshCollider col, Mesh? mesh)
    {
        col.Enabled = false;
        var bounds = (mesh ?? col.Mesh!).Bounds;
        var box = col.Get<BoxCollider>() ?? col.SceneObject.Add<BoxCollider>();
        (box.Center, box.Size) = (bounds.Center, bounds.Size * BoundsFactor);
    }

    /// <summary>Covers the surface with rows of cubes of that edge length, on a new child that replaces all others.</summary>
    public static void ConvertToBoxes(this MeshCollider col, Mesh? mesh = null, float edge = 0.01f)
    {
        col.Enabled = false;
        foreach (var child in col.SceneObject.Children)
            child.Destroy();
        var holder = new SceneObject("Boxes", col.SceneObject);
        var cell = edge / (Vector3.Sum(col.Transform.LocalScale) / 3);
        foreach (var row in BoxRows.Cover(mesh ?? col.Mesh!, cell))
            holder.Add(new BoxCollider { Center = row.Center, Size = row.Size });
    }

    public static void ConvertToLowPolygon(this MeshCollider col, Mesh? mesh)
    {
        var convex = new SimpleConvex(mesh ?? col.Mesh!);
        col.Mesh =
            Devices.Performance <= DevicePerformance.Low
                ? convex.BuildBoxMesh()
                : convex.BuildSimplifiedConvexMesh(col.World.Chance);
    }

    private static (Vector3 Center, Quaternion Rotation, Vector3 Size)? FitToFace(
        Mesh mesh,
        float share
    )
    {
        var normal = MeshNormalTable.GetValue(mesh, static m => new(DominantNormal(m))).Value;
        var face = new List<Vector3>();
        for (var i = 0; i < mesh.Normals.Length; i++)
            if (SimpleConvex.AreEqual(mesh.Normals[i], normal))
                face.Add(mesh.Vertices[i]);
        if (face.Count <= MathF.Ceiling(share * mesh.Vertices.Length))
            return null;
        var depth = mesh.Vertices.Max(point => MathF.Abs(Vector3.Dot(point - face[0], normal)));
        var middle = face.Aggregate(Vector3.Add) / face.Count;
        var rotation = Turn.Look(normal);
        var toBox = Quaternion.Inverse(rotation);
        var flat = Bounds.Around([.. face.Select(point => Vector3.Transform(point, toBox))]).Size;
        return (middle - normal * depth / 2, rotation, flat with { Z = depth } * FaceFactor);
    }

    private static Vector3 DominantNormal(Mesh mesh)
    {
        var counts = new Dictionary<Vector3, int>(mesh.Normals.Length);
        var (dominant, most) = (Vector3.UnitY, 0);
        foreach (var normal in mesh.Normals)
        {
            var count = ++CollectionsMarshal.GetValueRefOrAddDefault(counts, normal, out _);
            if (count > most)
                (dominant, most) = (normal, count);
        }
        return dominant;
    }
}
