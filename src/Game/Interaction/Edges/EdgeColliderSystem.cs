using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Game.Interaction.Edges;

/// <summary>Builds every rim anew when its shape changes.</summary>
public sealed class EdgeColliderSystem : SystemBehaviour
{
    private Group edgeColliderEntities = null!;

    protected override void OnInitialize() =>
        edgeColliderEntities = CreateGroup(typeof(EdgeColliderComponent), typeof(ViewComponent));

    protected override void OnEnable() => ForEach(edgeColliderEntities, SetUp);

    private void SetUp(IEntity entity)
    {
        if (entity.GetComponent<EdgeColliderComponent>().OrNull() is not { } edge)
            return;
        Watch(edge.BottomPoint);
        Watch(edge.TopPoint);
        Watch(edge.Subdivisions);
        Watch(edge.Depth);
        Watch(edge.Overlap);

        void Watch<T>(Observable<T> value) =>
            value.Subscribe(_ => Build(edge)).AddTo(Disposer, edge);
    }

    private static void Build(EdgeColliderComponent edge)
    {
        var rim = edge.SceneObject;
        while (rim.Children.Count > 0)
            rim.Children[0].DestroyNow();

        var (bottom, top) = (edge.BottomPoint.Value, edge.TopPoint.Value);
        var count = Math.Max(edge.Subdivisions.Value, 1);
        // Whole degrees: seven boxes leave a gap of three.
        var step = 360 / count;
        var up = rim.Transform.Up;
        var tilt = AngleBetween(up, top - bottom);
        var reach = Vector3.TransformNormal(Vector3.Max(bottom, top), rim.Transform.LocalToWorld);
        var radius = (reach - up * Vector3.Dot(reach, up)).Length();
        var middle = (bottom + top) / 2;
        var size = new Vector3(
            2 * radius * MathF.Sin(float.DegreesToRadians(step / 2f)) + edge.Overlap.Value,
            (top - bottom).Length(),
            edge.Depth.Value
        );
        for (var i = 0; i < count; i++)
        {
            var box = new SceneObject("Edge", rim) { Layer = rim.Layer };
            var place = box.Transform;
            place.Rotation = Turn.Euler(0, i * step, 0);
            place.Position +=
                place.Up * middle.Y + place.Forward * (middle.X + edge.Depth.Value / 2);
            place.Rotate(new(tilt, 0, 0));
            place.LocalScale = size;
            box.Add(new BoxCollider { Material = edge.PhysicMaterial });
        }
    }

    private static float AngleBetween(Vector3 a, Vector3 b)
    {
        var lengths = a.Length() * b.Length();
        return lengths == 0
            ? 0
            : float.RadiansToDegrees(MathF.Acos(Math.Clamp(Vector3.Dot(a, b) / lengths, -1, 1)));
    }
}

public sealed class EdgeColliderGroupSystem : SystemBehaviour
{
    private Group edgeColliderEntities = null!;

    protected override void OnInitialize() =>
        edgeColliderEntities = CreateGroup(typeof(EdgeColliderComponent));

    protected override void OnEnable() =>
        ForEach(
            edgeColliderEntities,
            static entity =>
            {
                var edge = entity.GetComponent<EdgeColliderComponent>().OrNull();
                if (edge?.Group is { } group && !group.collection.Contains(edge))
                    group.collection.Add(edge);
            }
        );
}
