using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Game.Cutting;

/// <summary>While its toggle is on, a combiner takes the meshes of what bumps into it into its own.</summary>
public sealed class CombineMeshSystem : SystemBehaviour
{
    private Group combineMeshEntities = null!;

    protected override void OnInitialize() =>
        combineMeshEntities = CreateGroup(typeof(CombineMeshComponent), typeof(StageToggle));

    protected override void OnEnable() => ForEach(combineMeshEntities, SetUpCombiner);

    private void SetUpCombiner(IEntity entity)
    {
        var combiner = entity.Require<CombineMeshComponent>();
        var toggle = entity.Require<StageToggle>();
        var contacts = combiner.Get<Body>()?.Contacts ?? combiner.Get<Collider>()?.Contacts;
        contacts
            ?.Entered.Select(static collision =>
                collision.Other.Body?.SceneObject ?? collision.Other.SceneObject
            )
            .Where(other => toggle.IsOn && combiner.layerMask.Contains(other.Layer))
            .Subscribe(other => Merge(combiner, other))
            .AddTo(Disposer, combiner);
    }

    private static void Merge(CombineMeshComponent combiner, SceneObject other)
    {
        if (combiner.SceneObject.GetInChildren<MeshRenderer>() is not { SharedMesh: not null } own)
            return;
        foreach (var taken in other.GetAllInChildren<MeshRenderer>())
        {
            if (taken.SharedMesh is { } mesh)
                own.Mesh = Join(
                    own.SharedMesh!,
                    mesh,
                    taken.Transform.LocalToWorld * own.Transform.WorldToLocal
                );
            // At once, or a second contact in this tick would merge it again.
            taken.SceneObject.SetActive(false);
            taken.SceneObject.Destroy();
        }
    }

    /// <summary>A renderer has one material, so the look of what is added comes along in its vertices.</summary>
    private static Mesh Join(Mesh first, Mesh added, Matrix4x4 toFirst)
    {
        Matrix4x4.Invert(toFirst, out var back);
        var forNormals = Matrix4x4.Transpose(back);
        var joined = new Mesh
        {
            Name = first.Name,
            Vertices =
            [
                .. first.Vertices,
                .. added.Vertices.Select(point => Vector3.Transform(point, toFirst)),
            ],
            Normals =
            [
                .. first.Normals,
                .. added.Normals.Select(normal =>
                    Vector3.Normalize(Vector3.TransformNormal(normal, forNormals))
                ),
            ],
            Colors = Both(static mesh => mesh.Colors, Color.White),
            Gloss = Both(static mesh => mesh.Gloss, 0.25f),
            Paint = Both(static mesh => mesh.Paint, default),
            Uv = Both(static mesh => mesh.Uv, default),
            Triangles =
            [
                .. first.Triangles,
                .. added.Triangles.Select(corner => corner + first.Vertices.Length),
            ],
        };
        if (first.PaintVersion + added.PaintVersion > 0)
            joined.PaintChanged();
        return joined;

        T[] Both<T>(Func<Mesh, T[]> values, T missing) =>
            [
                .. new[] { first, added }.SelectMany(mesh =>
                    values(mesh).Length > 0
                        ? values(mesh)
                        : Enumerable.Repeat(missing, mesh.Vertices.Length)
                ),
            ];
    }
}
