using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Foundation.Values;

namespace Saucepan.Game.Fluids.Water;

/// <summary>Keeps one water level while its container tilts, and lets it run over the rim.</summary>
internal sealed class WaterLevel
{
    /// <summary>Water this close below the rim runs over.</summary>
    private const float SpillMargin = 0.005f;
    private const float EmptyAbove = 89;
    private const float LeastVolume = 0.0001f;

    private readonly WaterComponent water;
    private readonly WaterMesh mesh;
    private readonly Vector3[] innerRim;
    private (Vector3, Quaternion)? pose;
    private (float Dip, float Volume, float Height)? modelled;
    private Vector3 topPointLocal;
    private float flowOffset;

    public WaterLevel(WaterComponent water, WaterMesh mesh, Mesh containerMesh)
    {
        (this.water, this.mesh) = (water, mesh);
        var top = containerMesh.Bounds.Max.Y;
        var rim = Array.FindAll(containerMesh.Vertices, point => WaterMesh.IsAtTop(point.Y, top));
        var inner = rim.Min(FromAxis);
        innerRim = Array.FindAll(rim, point => FromAxis(point) <= inner * 1.01f);

        static float FromAxis(Vector3 point) => new Vector2(point.X, point.Z).Length();
    }

    public void Update()
    {
        var container = water.Container!;
        var now = (container.Position, container.Rotation);
        var hasMoved = now != pose;
        pose = now;
        if (!water.ShapeChangeAvailable && modelled != null)
        {
            // A pot that comes straight back from the sink would stay empty, or keep its slope.
            mesh.Rest();
            (modelled, topPointLocal, hasMoved) = (null, Vector3.Zero, true);
            water.DipAngle.Value = 0;
            water.IsFlowing.Value = false;
        }
        if (hasMoved)
            water.LevelHeight = water.Transform.TransformPoint(topPointLocal).Y;
        if (!water.ShapeChangeAvailable)
            return;

        // Also before the first move: an untracked flow point lies on the floor, and would empty the pot at once.
        if (hasMoved || modelled == null)
            TrackRim(container);
        if (modelled != (water.DipAngle.Value, water.Volume.Value, container.Position.Y))
            RunModel(container);
        if (water.SceneObject.ActiveInHierarchy && flowOffset + SpillMargin > 0)
            water.Volume.Value = MathExtensions.SmoothStep(
                water.Volume.Value,
                0,
                water.CalculateInterval * (1 + 100 * (flowOffset + SpillMargin))
            );
    }

    /// <summary>The first of the points that lie lowest in the world, or with a sign of -1 highest.</summary>
    private static Vector3 Lowest(Vector3[] points, Transform space, float sign = 1)
    {
        var (lowest, least) = (points[0], float.MaxValue);
        foreach (var point in points)
            if (sign * space.TransformPoint(point).Y is var height && height < least)
                (lowest, least) = (point, height);
        return lowest;
    }

    private void TrackRim(Transform container)
    {
        water.FlowPoint.Value = container.TransformPoint(Lowest(innerRim, container));
        water.DipAngle.Value = float.RadiansToDegrees(
            MathF.Acos(Math.Clamp(water.Transform.Up.Y, -1, 1))
        );
    }

    private void RunModel(Transform container)
    {
        var (dip, space) = (water.DipAngle.Value, water.Transform);
        if (dip > EmptyAbove || water.Volume.Value < LeastVolume)
            water.Volume.Value = 0;
        var volume = water.Volume.Value;
        modelled = (dip, volume, container.Position.Y);

        var spillHeight = space.InverseTransformPoint(water.FlowPoint.Value).Y;
        if (volume == 0)
            mesh.Drain();
        else
            mesh.Slope(
                WaterVolume.DepthsOf(volume, dip, mesh.Width),
                Lowest(mesh.BottomVertices, space),
                Lowest(mesh.BottomVertices, space, -1),
                spillHeight
            );

        // Of the new shape: a pot that is held still gets no further pass that would notice the spill.
        topPointLocal = mesh.TopPoint;
        water.LevelHeight = space.TransformPoint(topPointLocal).Y;
        flowOffset = topPointLocal.Y - spillHeight;
        water.IsFlowing.Value = flowOffset + SpillMargin >= 0;
    }
}
