namespace Saucepan.Engine.Drawing;

/// <summary>Poses between two ticks.</summary>
internal static class Blending
{
    /// <summary>
    /// Blends the three axes one by one and gives each its length back, so that what spins doesn't shrink on the way.
    /// </summary>
    public static Matrix4x4 Between(in Matrix4x4 from, in Matrix4x4 to, float share)
    {
        if (from == to || share >= 1)
            return to;
        var x = Axis(new(from.M11, from.M12, from.M13), new(to.M11, to.M12, to.M13), share);
        var y = Axis(new(from.M21, from.M22, from.M23), new(to.M21, to.M22, to.M23), share);
        var z = Axis(new(from.M31, from.M32, from.M33), new(to.M31, to.M32, to.M33), share);
        var p = Vector3.Lerp(from.Translation, to.Translation, share);
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, p.X, p.Y, p.Z, 1);
    }

    /// <summary>The way back; a pose squashed flat has none and stays as it is.</summary>
    public static Matrix4x4 Inverse(this Matrix4x4 pose) =>
        Matrix4x4.Invert(pose, out var inverse) ? inverse : Matrix4x4.Identity;

    private static Vector3 Axis(Vector3 from, Vector3 to, float share)
    {
        var blend = Vector3.Lerp(from, to, share);
        var length = blend.Length();
        if (length < 1e-9f)
            return to;
        return blend * ((from.Length() + (to.Length() - from.Length()) * share) / length);
    }
}
