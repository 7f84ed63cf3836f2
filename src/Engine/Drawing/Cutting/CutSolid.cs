namespace Saucepan.Engine.Drawing.Cutting;

/// <summary>What is left of a solid behind a plane.</summary>
internal sealed class CutSolid(ISolid whole, Plane plane) : ISolid
{
    public float Distance(Vector3 point) =>
        MathF.Max(whole.Distance(point), Plane.DotCoordinate(plane, point));

    public Color Inside(Vector3 point) => whole.Inside(point);
}
