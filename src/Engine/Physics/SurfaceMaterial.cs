namespace Saucepan.Engine.Physics;

/// <summary>How a surface rubs and bounces. Colliders share it, so that an area can lend them another one.</summary>
public sealed record SurfaceMaterial(float Friction = 0.4f, float Bounce = 0)
{
    public static readonly SurfaceMaterial Default = new();
}
