namespace Saucepan.Engine.Drawing;

/// <summary>The room a camera sees: six planes that look inwards.</summary>
public readonly struct Frustum
{
    private readonly Plane left;
    private readonly Plane right;
    private readonly Plane bottom;
    private readonly Plane top;
    private readonly Plane near;
    private readonly Plane far;

    public Frustum(in Matrix4x4 viewProjection)
    {
        var m = viewProjection;
        var x = new Vector4(m.M11, m.M21, m.M31, m.M41);
        var y = new Vector4(m.M12, m.M22, m.M32, m.M42);
        var z = new Vector4(m.M13, m.M23, m.M33, m.M43);
        var w = new Vector4(m.M14, m.M24, m.M34, m.M44);
        left = new(w + x);
        right = new(w - x);
        bottom = new(w + y);
        top = new(w - y);
        near = new(z);
        far = new(w - z);
    }

    /// <summary>May say yes for a box just outside a corner, never no for one inside.</summary>
    public bool Touches(Bounds box) =>
        Reaches(left, box)
        && Reaches(right, box)
        && Reaches(bottom, box)
        && Reaches(top, box)
        && Reaches(near, box)
        && Reaches(far, box);

    private static bool Reaches(Plane plane, Bounds box) =>
        Plane.DotCoordinate(plane, box.Center) + Vector3.Dot(Vector3.Abs(plane.Normal), box.Extents)
        >= 0;
}
