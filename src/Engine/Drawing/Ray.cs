namespace Saucepan.Engine.Drawing;

/// <summary>A half-line; the direction has length 1.</summary>
public readonly record struct Ray(Vector3 Origin, Vector3 Direction)
{
    public Vector3 At(float distance) => Origin + Direction * distance;

    /// <summary>Where the ray meets a plane, or none if it runs along or away from it.</summary>
    public Vector3? Meet(Vector3 pointOnPlane, Vector3 normal)
    {
        var towards = Vector3.Dot(Direction, normal);
        if (MathF.Abs(towards) < 1e-6f)
            return null;
        var distance = Vector3.Dot(pointOnPlane - Origin, normal) / towards;
        return distance < 0 ? null : At(distance);
    }
}
