namespace Saucepan.Engine.Physics;

/// <summary>Where a ray, or a cast box, met a collider. The normal points out of the collider.</summary>
public readonly record struct RayHit(
    Collider Collider,
    Vector3 Point,
    Vector3 Normal,
    float Distance
)
{
    public Body? Body => Collider.Body;
}

/// <summary>Two solid colliders that touch, told to each side with the other one.</summary>
public readonly record struct Collision(Collider Own, Collider Other, Vector3 Point);
