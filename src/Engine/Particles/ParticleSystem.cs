using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ticks;
using SkiaSharp;

namespace Saucepan.Engine.Particles;

/// <summary>Steam, drops, crumbs and sparkles: many small pictures, each with a short life of its own.</summary>
public sealed class ParticleSystem : Renderer, IFacing
{
    // A soft round dot.
    /// <summary>So many particles a small effect can emit without allocating.</summary>
    private const int FirstRoom = 16;

    private static readonly Lazy<Texture> Puff = new(() =>
        Texture.Draw(
            64,
            64,
            canvas =>
            {
                using var shader = SKShader.CreateRadialGradient(
                    new(32, 32),
                    32,
                    [SKColors.White, SKColors.White.WithAlpha(150), SKColors.White.WithAlpha(0)],
                    [0, 0.5f, 1],
                    SKShaderTileMode.Clamp
                );
                using var paint = new SKPaint { Shader = shader };
                canvas.DrawPaint(paint);
            }
        )
    );

    private static readonly ParticleLayer[] OneLayer = [new(1, 0, 0)];

    private readonly ParticleEmitter emitter;
    private Particle[] particles = [];
    private Matrix4x4 spaceBefore;
    private Matrix4x4 spaceNow;

    public ParticleSystem() => emitter = new(this);

    /// <summary>Seconds in which it emits; then it begins anew, or ends.</summary>
    [Persistent]
    public float Duration { get; set; } = 5;

    [Persistent]
    public bool Loops { get; set; } = true;

    /// <summary>Begins by itself whenever its object becomes active.</summary>
    [Persistent]
    public bool PlaysOnEnable { get; set; } = true;

    /// <summary>Seconds from the start to the first particle.</summary>
    [Persistent]
    public float StartDelay { get; set; }

    /// <summary>Particles for each second.</summary>
    [Persistent]
    public Spread EmissionRate { get; set; } = 10;

    [Persistent]
    public Burst[] Bursts { get; set; } = [];

    [Persistent]
    public EmissionShape EmissionShape { get; set; } = new();

    [Persistent]
    public Spread StartLifetime { get; set; } = 1;

    /// <summary>Metres a second.</summary>
    [Persistent]
    public Spread StartSpeed { get; set; } = 0.1f;

    /// <summary>Metres across.</summary>
    [Persistent]
    public Spread StartSize { get; set; } = 0.02f;

    [Persistent]
    public ColorRange StartColor { get; set; } = Color.White;

    /// <summary>Degrees; particles turn on at <see cref="Spin"/> degrees a second.</summary>
    [Persistent]
    public Spread StartRotation { get; set; }

    [Persistent]
    public Spread Spin { get; set; }

    /// <summary>Metres a second², downwards; below 0 it rises like steam.</summary>
    [Persistent]
    public float Gravity { get; set; }

    /// <summary>Multiplies the start colour from birth to end. None: off.</summary>
    [Persistent]
    public ColorRange? ColorOverLifetime { get; set; }

    /// <summary>Multiplies the colour by speed, from still to <see cref="TopSpeed"/>. None: off.</summary>
    [Persistent]
    public ColorRange? ColorBySpeed { get; set; }

    [Persistent]
    public float TopSpeed { get; set; } = 1;

    /// <summary>Multiplies the start size; equal steps from birth to end. Empty: off.</summary>
    [Persistent]
    public float[] SizeOverLifetime { get; set; } = [];

    /// <summary>Draws a drop out along its way, by what it flies in that many seconds.</summary>
    [Persistent]
    public float Stretch { get; set; }

    [Persistent]
    public ParticleAlignment Alignment { get; set; }

    /// <summary>Drawn as one unbroken stream of <see cref="Shader.Poured"/>. It must emit one particle a tick.</summary>
    [Persistent]
    public bool IsJoined { get; set; }

    /// <summary>The drop that fell just before this one. Sauce flows from one to the other until they are moved apart.</summary>
    public ParticleSystem? JoinedTo { get; private set; }

    /// <summary>In metres; beyond that the sauce between them tears.</summary>
    public float LongestJoin { get; private set; }

    /// <summary>Where the sauce between them runs over an edge, in this drop's own space.</summary>
    public (Vector3 Near, Vector3 Far)? Edge { get; private set; }

    /// <summary>Of particles that lie flat, from the bottom up.</summary>
    [Persistent]
    public ParticleLayer[] Layers { get; set; } = OneLayer;

    [Persistent]
    public int MaxParticles { get; set; } = 1000;

    /// <summary>
    /// What particles move with once they are born: their own object when this is it, another one, or nothing.
    /// </summary>
    [Persistent]
    public Transform? SimulationSpace { get; set; }

    [Persistent]
    public ParticleCollisionSettings Collision { get; set; } = new();

    /// <summary>From the start until the stop, or until the last particle of a run that doesn't loop has gone.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Adds particles at the moment.</summary>
    public bool IsEmitting { get; private set; }

    public int ParticleCount { get; private set; }

    /// <summary>All living particles, to read and to rewrite.</summary>
    public Span<Particle> Particles => particles.AsSpan(0, ParticleCount);

    /// <summary>The simulation space between the last two ticks.</summary>
    internal Matrix4x4 SpaceAt(float blend) => Blending.Between(spaceBefore, spaceNow, blend);

    Texture? IFacing.Picture => SharedMaterial?.Texture ?? Puff.Value;

    public override Bounds Bounds
    {
        get
        {
            if (ParticleCount == 0)
                return new(Transform.Position, Vector3.Zero);
            var space = SpaceMatrix;
            var box = new Bounds(Vector3.Transform(particles[0].Position, space), Vector3.Zero);
            var size = 0f;
            foreach (ref var particle in Particles)
            {
                box = box.Enclose(Vector3.Transform(particle.Position, space));
                size = MathF.Max(size, particle.StartSize);
            }
            return box with { Extents = box.Extents + new Vector3(size) };
        }
    }

    public override Bounds LocalBounds => Bounds.Transform(Transform.WorldToLocal);

    internal Matrix4x4 SpaceMatrix => SimulationSpace?.LocalToWorld ?? Matrix4x4.Identity;

    /// <summary>Begins, or goes on; with everything below it unless told otherwise.</summary>
    public void Play(bool withChildren = true)
    {
        if (!IsEmitting)
            emitter.Restart();
        (IsPlaying, IsEmitting) = (true, true);
        if (withChildren)
            foreach (var below in SceneObject.GetAllInChildren<ParticleSystem>(true))
                if (below != this)
                    below.Play(false);
    }

    /// <summary>No more particles; those that fly live on.</summary>
    public void Stop(bool withChildren = true)
    {
        (IsPlaying, IsEmitting) = (false, false);
        if (withChildren)
            foreach (var below in SceneObject.GetAllInChildren<ParticleSystem>(true))
                if (below != this)
                    below.Stop(false);
    }

    /// <summary>All particles vanish at once.</summary>
    public void Clear(bool withChildren = true)
    {
        ParticleCount = 0;
        if (withChildren)
            foreach (var below in SceneObject.GetAllInChildren<ParticleSystem>(true))
                if (below != this)
                    below.Clear(false);
    }

    /// <summary>Makes room for so many particles now, so that emitting them allocates nothing.</summary>
    public void Reserve(int count) =>
        Array.Resize(ref particles, Math.Max(count, particles.Length));

    /// <summary>Lets sauce flow from this drop to the one before it, as far apart as they lie now and a little farther.</summary>
    /// <param name="edge">Where it runs over the edge of something on its way: first the point on this drop's side.</param>
    public void JoinTo(ParticleSystem? earlier, (Vector3 Near, Vector3 Far)? edge = null)
    {
        const float stretch = 1.3f,
            slack = .003f;
        JoinedTo = earlier;
        Edge = null;
        if (earlier == null)
            return;
        LongestJoin =
            Vector3.Distance(Transform.Position, earlier.Transform.Position) * stretch + slack;
        if (edge is var (near, far))
            Edge = (Transform.InverseTransformPoint(near), Transform.InverseTransformPoint(far));
    }

    public void Emit(int count) => Emit(default, count);

    /// <summary>Adds particles now, whether it plays or not.</summary>
    public void Emit(in EmitParams given, int count = 1)
    {
        count = Math.Min(count, MaxParticles - ParticleCount);
        if (count <= 0)
            return;
        if (ParticleCount + count > particles.Length)
            Array.Resize(ref particles, Math.Max(ParticleCount + count, particles.Length * 2));
        var toSpace = Transform.LocalToWorld * SpaceMatrix.Inverse();
        for (var i = 0; i < count; i++)
            particles[ParticleCount++] = emitter.Make(given, toSpace);
    }

    /// <summary>A particle's size now, with what its age does to it.</summary>
    public float CurrentSize(in Particle particle)
    {
        var sizes = SizeOverLifetime;
        if (sizes.Length == 0)
            return particle.StartSize;
        var place = Math.Clamp(particle.Age, 0, 1) * (sizes.Length - 1);
        var index = Math.Min((int)place, sizes.Length - 1);
        var next = Math.Min(index + 1, sizes.Length - 1);
        return particle.StartSize * (sizes[index] + (sizes[next] - sizes[index]) * (place - index));
    }

    /// <summary>A particle's colour now, with what its age and speed do to it.</summary>
    public Color CurrentColor(in Particle particle)
    {
        var color = particle.StartColor;
        if (ColorOverLifetime is { } aging)
            color *= aging.At(particle.Age, particle.Chance);
        if (ColorBySpeed is { } speeding)
            color *= speeding.At(
                Math.Min(particle.Velocity.Length() / TopSpeed, 1),
                particle.Chance
            );
        return color;
    }

    public void Face(in Sight sight, FaceQuads quads)
    {
        var space = SpaceAt(sight.Blend);
        foreach (ref var particle in Particles)
        {
            var local = Vector3.Lerp(particle.Before, particle.Position, sight.Blend);
            var center = Vector3.Transform(local, space);
            var half = CurrentSize(particle) / 2;
            var (sin, cos) = MathF.SinCos(particle.Rotation * MathF.PI / 180);
            var right = (sight.Right * cos + sight.Up * sin) * half;
            var up = (sight.Up * cos - sight.Right * sin) * half;
            if (Stretch > 0)
            {
                var way = Vector3.TransformNormal(particle.Velocity, space);
                var side = Vector3.Cross(way, center - sight.Eye);
                if (side.LengthSquared() > 1e-12f)
                {
                    right = Vector3.Normalize(side) * half;
                    up = Vector3.Normalize(way) * half + way * (Stretch / 2);
                }
            }
            quads.Add(
                center - right - up,
                center + right - up,
                center + right + up,
                center - right + up,
                Area.Unit,
                CurrentColor(particle)
            );
        }
    }

    protected override void OnEnable()
    {
        spaceBefore = spaceNow = SpaceMatrix;
        Reserve(Math.Min(FirstRoom, MaxParticles));
        base.OnEnable();
        World.Particles.Add(this);
        if (PlaysOnEnable)
            Play(withChildren: false);
    }

    protected override void OnDisable()
    {
        World.Particles.Remove(this);
        if (Alignment == ParticleAlignment.View)
            Clear(withChildren: false);
        Stop(withChildren: false);
        base.OnDisable();
    }

    internal override void Settle(float jump)
    {
        var space = SpaceMatrix;
        var jumped = IsNew || Vector3.Distance(space.Translation, spaceNow.Translation) > jump;
        spaceBefore = jumped ? space : spaceNow;
        spaceNow = space;
        base.Settle(jump);
    }

    internal void Step(ParticleCollider collider)
    {
        if (IsEmitting)
            IsEmitting = emitter.Run();
        // They stay in the order of their birth, or a joined stream would be drawn with a joint in it.
        var alive = 0;
        foreach (ref var particle in Particles)
        {
            particle.RemainingLifetime -= Clock.Delta;
            if (particle.RemainingLifetime > 0)
                particles[alive++] = particle;
        }
        ParticleCount = alive;
        var fall = new Vector3(0, -Gravity * Clock.Delta, 0);
        var pull = Gravity == 0 ? default : Vector3.TransformNormal(fall, SpaceMatrix.Inverse());
        foreach (ref var particle in Particles)
        {
            particle.Seconds += Clock.Delta;
            particle.Before = particle.Position;
            particle.Velocity += pull;
            particle.Position += particle.Velocity * Clock.Delta;
            particle.Rotation += particle.Spin * Clock.Delta;
        }
        if (Collision.Plane.OrNull() is { } plane)
            SlideAlong(plane);
        if (Collision.Enabled)
            collider.Collide(this);
        if (!IsEmitting && ParticleCount == 0)
            IsPlaying = false;
    }

    private void SlideAlong(Transform plane)
    {
        var toSpace = SpaceMatrix.Inverse();
        var point = Vector3.Transform(plane.Position, toSpace);
        var normal = Vector3.Normalize(Vector3.TransformNormal(plane.Up, toSpace));
        foreach (ref var particle in Particles)
        {
            var beyond = Vector3.Dot(point - particle.Position, normal);
            if (beyond <= 0)
                continue;
            particle.Position += normal * beyond;
            particle.Velocity -= normal * MathF.Min(Vector3.Dot(particle.Velocity, normal), 0);
        }
    }
}
