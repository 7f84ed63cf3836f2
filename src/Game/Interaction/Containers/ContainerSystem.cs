using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;

namespace Saucepan.Game.Interaction.Containers;

/// <summary>Keeps the bottoms of all vessels in their places while their stage is on.</summary>
public sealed class ContainerSystem : SystemBehaviour, IUpdated
{
    private const int MeshSamples = 32;

    private readonly List<(ContainerComponent Container, StageToggle Toggle)> containers = [];
    private Group group = null!;

    protected override void OnInitialize() =>
        group = CreateGroup(typeof(ContainerComponent), typeof(StageToggle));

    public void OnUpdate()
    {
        for (var i = containers.Count - 1; i >= 0; i--)
        {
            var (container, toggle) = containers[i];
            if (!container.IsAlive())
                containers.RemoveAt(i);
            else
                UpdatePlane(container, toggle);
        }
    }

    /// <summary>Points of the collider in the world: a box's corners, or those of some of a mesh's triangles.</summary>
    public Vector3[] GetColliderVertexPositions(Collider collider) =>
        collider switch
        {
            BoxCollider box => Corners(box),
            MeshCollider { Mesh: { Triangles.Length: > 0 } mesh } => Samples(mesh, collider),
            _ => [],
        };

    protected override void OnEnable() => ForEach(group, SetUp);

    protected override void OnDisable()
    {
        base.OnDisable();
        containers.Clear();
    }

    private void SetUp(IEntity entity)
    {
        var container = entity.Require<ContainerComponent>();
        container.Min = container.Shape.Keys[0].Time;
        container.Max = container.Shape.Keys[^1].Time;
        var toggle = entity.Require<StageToggle>();
        containers.Add((container, toggle));
        UpdatePlane(container, toggle);
    }

    private static void UpdatePlane(ContainerComponent container, StageToggle toggle)
    {
        if (!toggle.IsOn || container.Origin.OrNull() is not { } origin)
            return;
        // Pots and plates stand on their origin; a container without an absorber faces along it.
        var normal = container.Get<AbsorberComponent>() != null ? origin.Up : origin.Forward;
        container.Plane = new(normal, -Vector3.Dot(normal, origin.Position));
    }

    private static Vector3[] Corners(BoxCollider box)
    {
        (int X, int Z)[] sides = [(1, 1), (1, -1), (-1, -1), (-1, 1)];
        var corners = new Vector3[8];
        for (var i = 0; i < 8; i++)
        {
            var (x, z) = sides[i % 4];
            var corner = box.Size / 2 * new Vector3(x, i < 4 ? 1 : -1, z);
            corners[i] = box.Transform.TransformPoint(
                box.Center + Vector3.Transform(corner, box.Rotation)
            );
        }
        return corners;
    }

    private Vector3[] Samples(Mesh mesh, Collider collider)
    {
        var points = new Vector3[MeshSamples * 3];
        for (var i = 0; i < points.Length; i += 3)
        {
            var triangle = World.Chance.Next(mesh.Triangles.Length / 3) * 3;
            for (var corner = 0; corner < 3; corner++)
                points[i + corner] = collider.Transform.TransformPoint(
                    mesh.Vertices[mesh.Triangles[triangle + corner]]
                );
        }
        return points;
    }
}
