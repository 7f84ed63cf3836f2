/*
 * Checks how single drops of sauce become strokes that look like one line, a puddle or a falling
 * string. Pour makes drops that are joined to their predecessors, and Flow collects them in a new
 * SauceStrokes and returns the strokes. A stroke has a Start and a Tail that leads to its
 * neighbour, and a Tail of zero means that it is joined to nothing. The last test goes another way
 * and hands over the particles of a stream with AddStream.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;

namespace Saucepan.Engine.Tests.Particles;

public sealed class SauceStrokesTests : IDisposable
{
    private readonly GameHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_line_tears_where_a_piece_is_taken_away_and_the_last_poured_lies_on_top()
    {
        var red = Pour(Color.Black, 4);
        var white = Pour(Color.White, 4);
        // A pool gives them out in any order.
        ParticleSystem[] drops = [.. white.Reverse(), .. red];

        var strokes = Flow(drops);
        // The white drops were given first and backwards, so the order of pouring must come from
        // the drops themselves.
        Assert.Equal(
            [.. Enumerable.Repeat(Color.Black, 4), .. Enumerable.Repeat(Color.White, 4)],
            strokes.Select(stroke => stroke.Color)
        );
        // Four drops in a line have three joints, and there are two lines.
        Assert.Equal(6, strokes.Count(stroke => stroke.Tail != Vector3.Zero));

        // Lifting the second black drop by 1 tears both of its joints and leaves one. Taking away
        // the third white one costs two joints as well, which makes 2 in total.
        red[1].Transform.Position += Vector3.UnitY;
        white[2].SceneObject.Destroy();
        // Destruction is carried out in the tick; before it, the drop would still count as alive.
        host.Tick();
        strokes = Flow(drops.Where(drop => drop.IsAlive()));
        Assert.Equal(2, strokes.Count(stroke => stroke.Tail != Vector3.Zero));
        // Neighbours lie 0.01 apart, so a longer tail would bridge a gap.
        Assert.All(strokes, stroke => Assert.InRange(stroke.Tail.Length(), 0, .011f));
    }

    [Fact]
    public void A_line_bends_where_it_runs_over_an_edge()
    {
        Vector3 edge = new(.005f, 0, 0),
            foot = new(.005f, -.02f, 0);
        var drops = Pour(Color.Black, 2);
        drops[1].Transform.Position -= new Vector3(0, .02f, 0);
        // Replaces the straight joint that Pour has made. The bends are given from this drop
        // towards the earlier one, so the foot comes before the edge.
        drops[1].JoinTo(drops[0], (foot, edge));

        var line = Flow(drops).Where(stroke => stroke.Tail != Vector3.Zero).ToArray();
        // Four places make three pieces, each of which has to end where the next one starts.
        Vector3[] bends = [new(.01f, -.02f, 0), foot, edge, Vector3.Zero];
        Assert.Equal(3, line.Length);
        for (var i = 0; i < line.Length; i++)
        {
            Assert.Equal(0, Vector3.Distance(bends[i], line[i].Start), 1e-5f);
            Assert.Equal(0, Vector3.Distance(bends[i + 1], line[i].Start + line[i].Tail), 1e-5f);
        }
    }

    [Fact]
    public void Of_a_puddle_that_has_grown_only_its_last_drop_is_drawn()
    {
        // All drops lie on one spot. The last one is 0.011 + 49 * 0.001 = 0.06 wide, so its radius
        // is 0.03 and it covers the others.
        var drops = Pour(Color.Black, 50, step: 0, growth: .001f);
        Assert.Equal(.03f, Assert.Single(Flow(drops)).Radius, 1e-4f);

        // Higher sauce beside it lifts it, and must not turn it on its edge.
        var beside = Pour(Color.White, 1);
        // Within the puddle's radius and 0.002 higher, so it touches the puddle's height.
        beside[0].Transform.Position = new(.02f, .002f, 0);
        // The puddle was poured first and therefore is the first stroke.
        var puddle = Flow([.. drops, .. beside])[0];
        Assert.Equal((Color.Black, Vector3.Zero), (puddle.Color, puddle.Tail));
    }

    [Fact]
    public void The_string_from_a_shaken_bottle_hangs_together_and_has_no_corners()
    {
        var bottle = host.World.Scenes.Persistent.Add("Bottle");
        bottle.Transform.LocalEulerAngles = new(90, 0, 0);
        // The rate gives one particle a tick, and the space stands still, so particles that have
        // left don't follow the shaking.
        var stream = bottle.Add(
            new ParticleSystem
            {
                EmissionRate = Clock.TicksPerSecond,
                EmissionShape = { Kind = EmissionKind.Point },
                StartSpeed = .4f,
                Gravity = 2,
                SimulationSpace = host.World.Scenes.Persistent.Add("Kitchen").Transform,
            }
        );
        for (var tick = 0; tick < 15; tick++)
        {
            // One swing takes about 10.5 ticks, and the bottle moves up to about 0.035 to the side
            // in one tick. Joined by straight lines, such steps could show as corners.
            bottle.Transform.Position = new(.06f * MathF.Sin(tick * .6f), 0, 0);
            host.Tick();
        }
        var strokes = new SauceStrokes();
        strokes.AddStream(stream, blend: 1);
        var pieces = strokes.All.ToArray();

        // Only one piece may have no successor, namely the one at the bottle; a second would be a
        // gap.
        var last = Assert.Single(pieces, piece => Follow(piece) == null);
        Assert.Equal(0, Vector3.Distance(last.Start + last.Tail, bottle.Transform.Position), 1e-4f);
        foreach (var piece in pieces)
            if (Follow(piece) is { } next)
                Assert.InRange(Angle(piece.Tail, next.Tail), 0, 30);

        // Looks for the piece that starts where this one ends. The cast lets FirstOrDefault give
        // null if there is none.
        Stroke? Follow(Stroke piece) =>
            pieces
                .Where(other => Vector3.Distance(piece.Start + piece.Tail, other.Start) < 1e-5f)
                .Select(other => (Stroke?)other)
                .FirstOrDefault();

        static float Angle(Vector3 a, Vector3 b) =>
            float.RadiansToDegrees(
                MathF.Acos(
                    Math.Clamp(Vector3.Dot(Vector3.Normalize(a), Vector3.Normalize(b)), -1, 1)
                )
            );
    }

    /// <summary>
    /// Starts with empty strokes on each call, so nothing is left over from an earlier one. The eye
    /// looks from above.
    /// </summary>
    private static Stroke[] Flow(IEnumerable<ParticleSystem> drops)
    {
        var strokes = new SauceStrokes();
        foreach (var drop in drops)
            strokes.Add(drop, drop.Transform.LocalToWorld);
        strokes.Flow(eye: Vector3.UnitY);
        return strokes.All.ToArray();
    }

    /// <summary>One drop a tick, a centimetre wide at first.</summary>
    private ParticleSystem[] Pour(Color color, int count, float step = .01f, float growth = 0)
    {
        var drops = new ParticleSystem[count];
        for (var i = 0; i < count; i++)
        {
            var thing = host.World.Scenes.Persistent.Add("Drop");
            thing.Transform.Position = new(i * step, 0, 0);
            // The drop faces upwards and, with its local alignment, lies flat on the counter.
            thing.Transform.LookAt(thing.Transform.Position + Vector3.UnitY);
            drops[i] = thing.Add(
                new ParticleSystem
                {
                    Alignment = ParticleAlignment.Local,
                    SimulationSpace = thing.Transform,
                    PlaysOnEnable = false,
                    StartLifetime = 100,
                    StartSpeed = 0,
                    StartSize = .011f + i * growth,
                    StartColor = color,
                }
            );
            drops[i].Emit(1);
            drops[i].JoinTo(i > 0 ? drops[i - 1] : null);
            // One tick for each drop gives them different ages, from which their order can be
            // told.
            host.Tick();
        }
        return drops;
    }
}
