/*
 * Tests the path each particle took in its last step, from Before to Position, against the physics
 * world, and changes the particles in place. Collide works in the space that SpaceMatrix leads to
 * and converts the results back. Take groups the hits by scene object as they occur, and they are
 * published after all particles have moved, one message per object.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;

namespace Saucepan.Engine.Particles;

/// <summary>Stops particles at solid things and gathers what they met, object by object.</summary>
internal sealed class ParticleCollider(ParticleWorld world, PhysicsWorld physics)
{
    /// <summary>How high a slope's normal is at most.</summary>
    private const float Slope = .95f;

    /// <summary>In metres, above a slope: from the surface itself, the next step would lead through it.</summary>
    private const float Clearance = .006f;

    /// <summary>
    /// Runs parallel to collisions: entry i there holds the hits on met[i]. It is emptied per call,
    /// while collisions keeps its lists for reuse and may be longer.
    /// </summary>
    private readonly List<SceneObject> met = [];
    private readonly List<List<ParticleCollision>> collisions = [];

    public void Collide(ParticleSystem system)
    {
        met.Clear();
        var space = system.SpaceMatrix;
        var toSpace = space.Inverse();
        var particles = system.Particles;
        for (var i = 0; i < particles.Length; i++)
        {
            ref var particle = ref particles[i];
            var from = Vector3.Transform(particle.Before, space);
            var to = Vector3.Transform(particle.Position, space);
            if (!physics.Meet(from, to, system.Collision.LayerMask, out var obstacle))
                continue;
            var velocity = Vector3.TransformNormal(particle.Velocity, space);
            // Must come before the bounce below, so that the record holds the velocity of the
            // impact.
            Take(i, obstacle, velocity);
            // A normal below .95 means a tilt of over about 18 degrees, so walls and undersides
            // count too.
            var runs = system.Collision.RunsDown && obstacle.Normal.Y < Slope;
            var place = obstacle.Point + obstacle.Normal * (runs ? Clearance : 0);
            particle.Position = Vector3.Transform(place, toSpace);
            // Zero if it already moves away, so only motion into the surface is turned. With
            // normal (0, 1, 0), velocity (1, -2, 0) and Bounce 0.5, inwards is -2 and the result
            // (1, 1, 0).
            var inwards = MathF.Min(0, Vector3.Dot(velocity, obstacle.Normal));
            velocity -= obstacle.Normal * inwards * (1 + system.Collision.Bounce);
            particle.Velocity = Vector3.TransformNormal(velocity, toSpace);
            if (!runs)
                particle.RemainingLifetime -=
                    particle.StartLifetime * system.Collision.LifetimeLoss;
        }
        for (var i = 0; i < met.Count; i++)
        {
            if (system.Collision.SendsMessages)
                world.Collided.Publish(new(system, met[i], collisions[i]));
            // Or the last collider would keep its whole scene alive.
            collisions[i].Clear();
        }
        met.Clear();
    }

    private void Take(int particle, in RayHit obstacle, Vector3 velocity)
    {
        var place = met.IndexOf(obstacle.Collider.SceneObject);
        if (place < 0)
        {
            place = met.Count;
            met.Add(obstacle.Collider.SceneObject);
            if (place == collisions.Count)
                collisions.Add([]);
            collisions[place].Clear();
        }
        collisions[place]
            .Add(new(particle, obstacle.Point, obstacle.Normal, velocity, obstacle.Collider));
    }
}
