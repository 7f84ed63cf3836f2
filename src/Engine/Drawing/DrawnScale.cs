namespace Saucepan.Engine.Drawing;

/// <summary>Scales the parts of a thing together in the picture alone, see <see cref="Renderer.Distortion"/>.</summary>
public static class DrawnScale
{
    /// <param name="scale">Along the axes of the world; 1 ends it.</param>
    /// <param name="pivot">The point of the world that stays where it is.</param>
    public static void Set(List<Renderer> parts, Vector3 scale, Vector3 pivot)
    {
        foreach (var part in parts)
            part.Distortion = scale == Vector3.One ? null : Matrix4x4.CreateScale(scale, pivot);
    }

    public static Bounds BoxAround(List<Renderer> parts)
    {
        var box = parts.Count > 0 ? parts[0].Bounds : default;
        foreach (var part in parts)
            box = box.Enclose(part.Bounds);
        return box;
    }
}
