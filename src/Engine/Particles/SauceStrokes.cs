using System.Runtime.InteropServices;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Particles;

/// <summary>
/// Finds the strokes that drops of sauce flow together to. They are found anew for each picture, because what the drops
/// lie on may be moved or eaten.
/// </summary>
public sealed class SauceStrokes
{
    /// <summary>Radii in metres, between which a thin line, which follows every step, turns into thick sauce, which levels itself.</summary>
    private const float Thin = .006f,
        Thick = .01f;

    /// <summary>How much lower the ground may lie that a drop hangs over, as a share of its height.</summary>
    private const float Bridges = 2.2f;

    /// <summary>In metres, for a line that may hang over any edge.</summary>
    private const float Bottomless = 1;

    private readonly List<Drop> drops = [];
    private readonly List<(float X, int Index)> fromLeft = [];
    private readonly Dictionary<ParticleSystem, int> indices = [];
    private readonly List<Stroke> strokes = [];

    public ReadOnlySpan<Stroke> All => CollectionsMarshal.AsSpan(strokes);

    public void Clear()
    {
        drops.Clear();
        fromLeft.Clear();
        indices.Clear();
        strokes.Clear();
    }

    /// <summary>Adds a drop that lies somewhere.</summary>
    /// <param name="pose">Where its object is drawn.</param>
    public void Add(ParticleSystem system, in Matrix4x4 pose)
    {
        var outwards = Vector3.TransformNormal(Vector3.UnitZ, pose);
        var scale = outwards.Length();
        if (system.Particles is not [var particle] || scale < 1e-4f)
            return;
        drops.Add(
            new(
                system,
                drops.Count,
                particle.Seconds,
                pose.Translation,
                outwards / scale,
                system.CurrentSize(particle) * scale / 2,
                system.CurrentColor(particle),
                system.ValueOf(ShaderValue.Herbs, default).X > 0
            )
            {
                Edge = system.Edge is var (near, far)
                    ? (Vector3.Transform(near, pose), Vector3.Transform(far, pose))
                    : null,
            }
        );
    }

    /// <summary>Makes strokes of the drops, from the first poured to the last, which lies on top.</summary>
    public void Flow(Vector3 eye)
    {
        drops.Sort(static (a, b) => (b.Seconds, a.Index).CompareTo((a.Seconds, b.Index)));
        var all = CollectionsMarshal.AsSpan(drops);
        for (var i = 0; i < all.Length; i++)
            indices[all[i].System] = i;
        for (var i = 0; i < all.Length; i++)
        {
            ref var drop = ref all[i];
            drop.Before = IndexBefore(all, drop);
            drop.LevelAfter = -1;
            if (drop.Before < 0)
                continue;
            if (drop.Edge == null)
                all[drop.Before].LevelAfter = i;
            all[drop.Before].IsHidden = drop.Covers(all[drop.Before]);
        }
        for (var i = 0; i < all.Length; i++)
            if (!all[i].IsHidden)
                fromLeft.Add((all[i].Place.X, i));
        fromLeft.Sort(static (a, b) => a.X.CompareTo(b.X));
        for (var i = 0; i < fromLeft.Count; i++)
        {
            ref var drop = ref all[fromLeft[i].Index];
            drop.Rise = float.Lerp(
                MathF.Max(RiseOfLine(all, drop), 0),
                drop.Thickness == 0 ? 0 : RiseOfSauce(all, drop, i),
                drop.Thickness
            );
        }
        foreach (ref var drop in all)
        {
            // What faces away lies on the far side of something thin.
            if (drop.IsHidden || Vector3.Dot(drop.Normal, eye - drop.Place) < 0)
                continue;
            var normal = NormalOf(all, drop);
            if (drop.Before < 0 || drop.Edge is not var (near, far))
            {
                AddStroke(drop, drop.Surface, TailOf(all, drop), normal);
                continue;
            }
            // Along the ground to the edge, straight up or down there, and on to the drop before.
            ref readonly var before = ref all[drop.Before];
            var outwards = near.Y < far.Y ? drop.Place - before.Place : before.Place - drop.Place;
            outwards = Vector3.Normalize(outwards with { Y = outwards.Length() / 2 });
            AddStroke(drop, drop.Surface, near - drop.Surface, normal);
            if (Vector3.Dot(outwards, eye - near) > 0)
                AddStroke(drop, near, far - near, outwards);
            AddStroke(drop, far, before.Surface - far, NormalOf(all, before));
        }
    }

    /// <summary>
    /// Adds an unbroken stream. It bends at each particle, on its way from the one born before it to the one born after
    /// it, and begins at the emitter.
    /// </summary>
    public void AddStream(ParticleSystem system, float blend)
    {
        const int pieces = 4;
        var space = system.SpaceAt(blend);
        foreach (ref var particle in system.Particles)
        {
            var bend = PlaceOf(particle);
            var from = (bend + (BornAt(particle.Seconds + Clock.Delta) ?? bend)) / 2;
            var to =
                system.IsEmitting && particle.Seconds < 1.5f * Clock.Delta
                    ? system.Transform.Position
                    : (bend + (BornAt(particle.Seconds - Clock.Delta) ?? bend)) / 2;
            var end = from;
            for (var i = 1; i <= pieces; i++)
            {
                var (start, share) = (end, (float)i / pieces);
                end = Vector3.Lerp(
                    Vector3.Lerp(from, bend, share),
                    Vector3.Lerp(bend, to, share),
                    share
                );
                strokes.Add(
                    new(
                        start,
                        end - start,
                        Vector3.Zero,
                        system.CurrentSize(particle) / 2,
                        0,
                        system.CurrentColor(particle)
                    )
                );
            }
        }

        Vector3 PlaceOf(in Particle particle) =>
            Vector3.Transform(Vector3.Lerp(particle.Before, particle.Position, blend), space);

        Vector3? BornAt(float seconds)
        {
            foreach (ref var particle in system.Particles)
                if (MathF.Abs(particle.Seconds - seconds) < Clock.Delta / 2)
                    return PlaceOf(particle);
            return null;
        }
    }

    private void AddStroke(in Drop drop, Vector3 start, Vector3 tail, Vector3 normal) =>
        strokes.Add(new(start, tail, normal, drop.Radius, drop.Depth, drop.Color, drop.HasHerbs));

    /// <summary>The drop that this one flows on from; -1 if that is gone, or was moved away.</summary>
    private int IndexBefore(ReadOnlySpan<Drop> all, in Drop drop) =>
        drop.System.JoinedTo is { } earlier
        && indices.TryGetValue(earlier, out var before)
        && Vector3.Distance(all[before].Place, drop.Place) < drop.System.LongestJoin
            ? before
            : -1;

    /// <summary>Where one end is drawn much higher than it lies, the sauce between them would hang in the air.</summary>
    private static Vector3 TailOf(ReadOnlySpan<Drop> all, in Drop drop)
    {
        if (drop.Before < 0 || all[drop.Before].IsHidden)
            return default;
        var tail = all[drop.Before].Surface - drop.Surface;
        return tail.Length() < drop.System.LongestJoin ? tail : default;
    }

    /// <summary>A line doesn't turn with every little bump below it, and thick sauce lies flat.</summary>
    private static Vector3 NormalOf(ReadOnlySpan<Drop> all, in Drop drop)
    {
        const int dropsBefore = 3;
        const float levelling = 1.5f;
        var sum =
            drop.Normal
            + Vector3.UnitY * (levelling * drop.Thickness * MathF.Max(drop.Normal.Y, 0));
        for (var (i, before) = (0, drop.Before); i < dropsBefore && before >= 0; i++)
        {
            sum += all[before].Normal;
            before = all[before].Before;
        }
        return Vector3.Normalize(sum);
    }

    /// <summary>A line that climbs a step leans against it: it is as high as the drops before and after it on average.</summary>
    private static float RiseOfLine(ReadOnlySpan<Drop> all, in Drop drop)
    {
        const int steps = 3;
        var (rise, before, after) = (0f, drop.LevelBefore, drop.LevelAfter);
        for (var i = 0; i < steps && before >= 0 && after >= 0; i++)
        {
            rise += (all[before].Place.Y + all[after].Place.Y) / 2 - drop.Place.Y;
            (before, after) = (all[before].LevelBefore, all[after].LevelAfter);
        }
        return rise / steps;
    }

    /// <summary>
    /// Thick sauce doesn't drop into every gap between two noodles: near a higher drop the lower ones lie a little higher
    /// too. They sag as soon as the higher one is gone.
    /// </summary>
    private float RiseOfSauce(ReadOnlySpan<Drop> all, in Drop drop, int place)
    {
        const float width = 2.2f,
            steepest = 1.5f;
        var reach = drop.Radius * width;
        var rise = 0f;
        for (var way = -1; way <= 1; way += 2)
        for (var i = place + way; i >= 0 && i < fromLeft.Count; i += way)
        {
            var away = all[fromLeft[i].Index].Place - drop.Place;
            if (MathF.Abs(away.X) > reach)
                break;
            var far = (away.X * away.X + away.Z * away.Z) / (reach * reach);
            if (far < 1 && away.Y < reach * steepest)
                rise = MathF.Max(rise, away.Y * (1 - far * far));
        }
        return rise;
    }

    private record struct Drop(
        ParticleSystem System,
        int Index,
        float Seconds,
        Vector3 Place,
        Vector3 Normal,
        float Radius,
        Color Color,
        bool HasHerbs
    )
    {
        /// <summary>The drop before it in its line; -1 at the end.</summary>
        public int Before;

        /// <summary>The drop after it; -1 at the end, and where an edge lies between them.</summary>
        public int LevelAfter;
        public bool IsHidden;

        /// <summary>Where the line bends on its way to <see cref="Before"/>.</summary>
        public (Vector3 Near, Vector3 Far)? Edge;

        public readonly int LevelBefore => Edge == null ? Before : -1;

        /// <summary>How much higher it is drawn than it lies.</summary>
        public float Rise;

        public readonly Vector3 Surface => Place with { Y = Place.Y + Rise };

        /// <summary>0 for a thin line, 1 for thick sauce.</summary>
        public readonly float Thickness => Math.Clamp((Radius - Thin) / (Thick - Thin), 0, 1);

        /// <summary>Thick sauce hangs over gaps, but not over the edge of what it lies on. A thin line may: that hardly shows.</summary>
        public readonly float Depth => float.Lerp(Bottomless, (Rise + Radius) * Bridges, Thickness);

        public readonly bool Covers(in Drop other) =>
            Vector3.Distance(Place, other.Place) + other.Radius <= Radius * 1.001f;
    }
}
