/*
 * Checks the counts, the places and the looks of particles after known times. Each test puts a
 * ParticleSystem on a new object through Add, lets the host run, and compares the result with what
 * rate, bursts, lifetime and curves amount to. Tests that want exact particles turn PlaysOnEnable
 * off and call Emit themselves.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;

namespace Saucepan.Engine.Tests.Particles;

public sealed class ParticleSystemTests : IDisposable
{
    private readonly GameHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_puff_plays_until_its_last_particle_has_gone()
    {
        var puff = Add(
            new()
            {
                Loops = false,
                Duration = 0.5f,
                EmissionRate = 0,
                Bursts = [new(0, 5), new(0.2f, 3)],
                StartLifetime = 1,
            }
        );
        // The burst at time 0 already comes in the first tick.
        host.Tick();
        Assert.Equal((5, true, true), (puff.ParticleCount, puff.IsPlaying, puff.IsEmitting));
        host.RunFor(0.5);
        // After a bit more than 0.5 seconds both bursts are out, 5 + 3, and the duration is over.
        // It still plays, as its particles live for 1 second.
        Assert.Equal((8, true, false), (puff.ParticleCount, puff.IsPlaying, puff.IsEmitting));
        // The last particles were born at about 0.2 and are gone at about 1.2, well before this
        // moment.
        host.RunFor(1);
        Assert.Equal((0, false), (puff.ParticleCount, puff.IsPlaying));

        // Playing again starts from time 0, so only the first burst has come after one tick.
        puff.Play();
        host.Tick();
        Assert.Equal(5, puff.ParticleCount);
    }

    [Fact]
    public void Emits_evenly_up_to_its_limit_and_stops_with_what_lies_below()
    {
        var steam = Add(new() { EmissionRate = 15, StartLifetime = 100 });
        var drops = new SceneObject("drops", steam.SceneObject).Add(
            new ParticleSystem
            {
                EmissionRate = 30,
                StartLifetime = 100,
                MaxParticles = 20,
            }
        );
        host.RunFor(2);
        // In 2 seconds 15 a second make 30. The drops would be 60 but stop at MaxParticles.
        Assert.Equal((30, 20), (steam.ParticleCount, drops.ParticleCount));

        steam.Stop();
        host.RunFor(2);
        // With a lifetime of 100 seconds nothing dies during the test, so 30 means that no
        // particle was added. Stopping the steam has also stopped the system below it.
        Assert.Equal((30, false), (steam.ParticleCount, drops.IsPlaying));
        steam.Clear();
        // Clearing reaches the systems below as well.
        Assert.Equal(0, drops.ParticleCount);
    }

    [Fact]
    public void Particles_stay_behind_unless_they_move_with_their_space()
    {
        var trail = Add(new() { PlaysOnEnable = false });
        trail.Emit(new EmitParams { Position = new(1, 0, 0), StartSize = 0.5f });
        var space = host.World.Scenes.Persistent.Add("space");
        var cloud = Add(new() { PlaysOnEnable = false, SimulationSpace = space.Transform });
        cloud.Emit(new EmitParams { Position = new(1, 0, 0) });

        // Trail's own object moves, but of the cloud only its space. No tick follows, so the
        // bounds have to take in the new place by themselves.
        trail.Transform.Position = space.Transform.Position = new(0, 3, 0);

        Assert.Equal(new(1, 0, 0), trail.Bounds.Center);
        Assert.Equal(new(1, 3, 0), cloud.Bounds.Center);
        // The size given to Emit applies to this particle instead of the system's StartSize.
        Assert.Equal(0.5f, trail.CurrentSize(trail.Particles[0]));
    }

    [Fact]
    public void Age_and_speed_color_a_particle()
    {
        var sparks = Add(
            new()
            {
                PlaysOnEnable = false,
                StartColor = new Color(1, 1, 0),
                StartLifetime = 2,
                ColorOverLifetime = Gradient.FadeOut(Color.White),
                SizeOverLifetime = [0, 1, 0],
                StartSize = 1,
                StartSpeed = 0,
            }
        );
        sparks.Emit(1);
        host.RunFor(0.5);

        // After 0.5 of 2 seconds a quarter of the life is over: fading from 1 to 0 leaves 0.75,
        // and the size is halfway from the curve's first point, 0, to its second, 1.
        Assert.Equal(0.75f, sparks.CurrentColor(sparks.Particles[0]).A, 0.01f);
        Assert.Equal(0.5f, sparks.CurrentSize(sparks.Particles[0]), 0.01f);
    }

    /// <summary>
    /// The system is set up completely before it joins the scene, since PlaysOnEnable takes effect
    /// when it is enabled there.
    /// </summary>
    private ParticleSystem Add(ParticleSystem system) =>
        host.World.Scenes.Persistent.Add("effect").Add(system);
}
