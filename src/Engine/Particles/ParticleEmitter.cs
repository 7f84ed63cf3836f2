using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Particles;

/// <summary>Decides when a system's particles are born, and with what.</summary>
internal sealed class ParticleEmitter(ParticleSystem system)
{
    private float owed;
    private float delay;

    /// <summary>Seconds into the run.</summary>
    public float Time { get; private set; }

    public void Restart() => (Time, owed, delay) = (0, 0, system.StartDelay);

    /// <summary>Emits what is due in this tick. False: the run is over.</summary>
    public bool Run()
    {
        if (delay > Clock.Delta / 2)
        {
            delay -= Clock.Delta;
            return true;
        }
        var end = Time + Clock.Delta;
        foreach (var burst in system.Bursts)
            if (burst.Seconds >= Time && burst.Seconds < end)
                system.Emit((int)MathF.Round(burst.Count.Pick(system.World.Looks)));
        owed += system.EmissionRate.Pick(system.World.Looks) * Clock.Delta;
        var due = (int)owed;
        owed -= due;
        system.Emit(due);

        Time = end;
        if (Time < system.Duration - Clock.Delta / 2)
            return true;
        Time = 0;
        return system.Loops;
    }

    public Particle Make(in EmitParams given, in Matrix4x4 toSpace)
    {
        var chance = system.World.Looks;
        var (place, direction) = system.EmissionShape.Pick(chance);
        var speed = system.StartSpeed.Pick(chance);
        var position = given.Position ?? Vector3.Transform(place, toSpace);
        var lifetime = given.StartLifetime ?? system.StartLifetime.Pick(chance);
        var luck = chance.NextSingle();
        return new()
        {
            Position = position,
            Before = position,
            Velocity = given.Velocity ?? Along(direction, toSpace) * speed,
            RemainingLifetime = lifetime,
            StartLifetime = lifetime,
            StartSize = given.StartSize ?? system.StartSize.Pick(chance),
            StartColor = given.StartColor ?? system.StartColor.At(Time / system.Duration, luck),
            Rotation = system.StartRotation.Pick(chance),
            Spin = system.Spin.Pick(chance),
            Chance = luck,
        };
    }

    // Speeds are metres a second, however large the object is.
    private static Vector3 Along(Vector3 direction, in Matrix4x4 toSpace)
    {
        var turned = Vector3.TransformNormal(direction, toSpace);
        return turned.LengthSquared() < 1e-12f ? turned : Vector3.Normalize(turned);
    }
}
