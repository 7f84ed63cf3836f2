using Jitter2.Dynamics;
using Jitter2.LinearMath;

namespace Saucepan.Engine.Physics;

/// <summary>The shapes of a body, and what follows from them: its middle, and how hard it is to turn.</summary>
internal sealed class BodyShapes(PhysicsWorld physics, RigidBody rigid, Body? body)
{
    /// <summary>Slower than this, in units of the simulation, counts as at rest after a while.</summary>
    private const float RestSpeed = 0.2f;

    private float weighed;

    public List<Collider> Colliders { get; } = [];

    /// <summary>The centre of mass, seen from the object.</summary>
    public Vector3 Center { get; private set; }

    /// <summary>From the centre of mass to the nearest point of the outside.</summary>
    public float InnerRadius { get; private set; }

    public void Detach(Collider collider)
    {
        foreach (var part in collider.Parts)
            if (part.RigidBody != null)
            {
                physics.Colliders.Remove(part.ShapeId);
                rigid.RemoveShape(part, MassInertiaUpdateMode.Preserve);
            }
    }

    /// <summary>True: something about them has changed.</summary>
    public bool Refresh()
    {
        var changed = Fit();
        if (body != null && (changed || body.Mass != weighed))
            Weigh(body.Mass);
        if (changed)
            Attach();
        return changed;
    }

    private bool Fit()
    {
        var changed = false;
        foreach (var collider in Colliders)
            changed |= collider.Fit(Center) || !collider.IsSimulated;
        return changed;
    }

    private void Attach()
    {
        foreach (var collider in Colliders)
        foreach (var part in collider.Parts)
            if (part.RigidBody == null)
            {
                physics.Colliders[part.ShapeId] = collider;
                rigid.AddShape(part, MassInertiaUpdateMode.Preserve);
            }
    }

    private void Weigh(float kilograms)
    {
        weighed = kilograms;
        var mass = Sum(out var inertia, out var offset);
        if (offset.LengthSquared() > 1e-8f)
        {
            Center += offset;
            Fit();
            mass = Sum(out inertia, out _);
        }
        if (mass > 0)
            rigid.SetMassInertia(inertia * (kilograms / mass), kilograms);
        else
            rigid.SetMassInertia(JSymmetricMatrix.Identity * (kilograms * 0.1f), kilograms);
        Measure();
    }

    // With the shapes where they are now, and as if all were made of the same stuff.
    private float Sum(out JSymmetricMatrix inertia, out Vector3 offset)
    {
        inertia = JSymmetricMatrix.Zero;
        var mass = 0f;
        var middle = JVector.Zero;
        foreach (var collider in Colliders)
            if (!collider.IsTrigger && collider.Parts is [ColliderShape shape])
            {
                shape.CalculateMassInertia(out var own, out var at, out var weight);
                inertia += own;
                middle += at * weight;
                mass += weight;
            }
        offset = mass > 0 ? (Vector3)middle / (mass * PhysicsWorld.Scale) : Vector3.Zero;
        return mass;
    }

    private void Measure()
    {
        var (nearest, rim) = (float.MaxValue, 0.05f);
        for (var i = 0; i < 27; i++)
        {
            if (i == 13)
                continue;
            var direction = Vector3.Normalize(new(i % 3 - 1, i / 3 % 3 - 1, i / 9 - 1));
            var farthest = 0f;
            foreach (var collider in Colliders)
                if (!collider.IsTrigger && collider.Parts is [ColliderShape shape])
                {
                    shape.SupportMap(direction, out var point);
                    farthest = MathF.Max(farthest, Vector3.Dot(point, direction));
                }
            nearest = MathF.Min(nearest, farthest);
            rim = MathF.Max(rim, farthest);
        }
        InnerRadius = nearest;
        // A pea that still turns a little is at rest; a carrot that turns as fast is not.
        rigid.DeactivationThreshold = (MathF.Max(0.3f, RestSpeed / rim), RestSpeed);
    }
}
