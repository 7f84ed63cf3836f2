using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;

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
        Assert.Equal(
            [.. Enumerable.Repeat(Color.Black, 4), .. Enumerable.Repeat(Color.White, 4)],
            strokes.Select(stroke => stroke.Color)
        );
        Assert.Equal(6, strokes.Count(stroke => stroke.Tail != Vector3.Zero));

        red[1].Transform.Position += Vector3.UnitY;
        white[2].SceneObject.Destroy();
        host.Tick();
        strokes = Flow(drops.Where(drop => drop.IsAlive()));
        Assert.Equal(2, strokes.Count(stroke => stroke.Tail != Vector3.Zero));
        Assert.All(strokes, stroke => Assert.InRange(stroke.Tail.Length(), 0, .011f));
    }

    [Fact]
    public void Of_a_puddle_that_has_grown_only_its_last_drop_is_drawn()
    {
        var drops = Pour(Color.Black, 50, step: 0, growth: .001f);
        Assert.Equal(.03f, Assert.Single(Flow(drops)).Radius, 1e-4f);
    }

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
            host.Tick();
        }
        return drops;
    }
}
