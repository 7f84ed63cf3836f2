/*
 * Checks where GeneralParticleAction leaves a splash after a particle has hit something, and how
 * animation clips and color values reach a particle system. The tests share one splash, which the
 * constructor puts into the persistent scene. Wake adds further objects there, and Leave runs the
 * action on one of them with the fixed Hit. The clip and color tests leave the action out and work
 * through components instead.
 */
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Game.Tests.Presentation.Particles;

public sealed class ParticleActionTests : IDisposable
{
    /// <summary>
    /// The sideways direction and the height of 1 differ from what the pot's mesh yields, so an
    /// assertion can tell whether a result came from the hit or from the mesh.
    /// </summary>
    private static readonly ParticleCollision Hit = new(
        0,
        new(0, 1, 0),
        Vector3.UnitX,
        default,
        null!
    );

    private readonly GameHost host = new(start: world => GameStart.Run(world));
    /// <summary>
    /// With PlaysOnEnable off, IsPlaying turns true only when an action or a clip starts the
    /// splash.
    /// </summary>
    private readonly ParticleSystem splash = new() { PlaysOnEnable = false };

    public ParticleActionTests() => Wake("splash").Add(splash);

    public void Dispose() => host.Dispose();

    [Fact]
    public void A_splash_stays_at_the_hit_on_food_that_serves_as_a_base()
    {
        var dough = Wake("dough");
        dough.Layer = LayerUtilities.FoodLayerBase;
        // The splash is expected under this child, not under the dough itself.
        var anchor = new SceneObject("Anchor", dough);

        Leave(dough, new GeneralParticleAction { MaxParticles = 7 });

        Assert.Same(anchor, splash.SceneObject.Parent);
        Assert.Equal(Hit.Point, splash.Transform.Position);
        AssertClose(Hit.Normal, splash.Transform.Forward);
        Assert.Equal((7, true), (splash.MaxParticles, splash.IsPlaying));
    }

    /// <summary>
    /// The mesh sits on the pot in both cases. With false the pot itself is hit; with true it is
    /// the wall, a child without a renderer, so the mesh has to be found on its parent.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Elsewhere_it_goes_to_the_upper_side_of_what_was_hit(bool isMeshOnParent)
    {
        // Only the second vertex has a normal that points up. At height 0.2 on a pot moved to x =
        // 3, it gives the expected world position (3, 0.2, 0).
        var shape = new Mesh
        {
            Vertices = [new(0, 0, 0), new(0, 0.2f, 0), new(0, 0.1f, 0)],
            Normals = [-Vector3.UnitY, Vector3.UnitY, Vector3.UnitX],
        };
        var pot = Wake("pot");
        pot.Transform.Position = new(3, 0, 0);
        var holder = new SceneObject("holder", pot);
        pot.Add(new MeshRenderer { SharedMesh = shape });
        var wall = new SceneObject("wall", pot);
        var hit = isMeshOnParent ? wall : pot;
        // The absorber's container, not the object that was hit, becomes the parent of the splash.
        hit.Add(new AbsorberComponent()).Container.Value = holder.Transform;

        // With CopyParticle the splash gets a single particle and isn't set playing, hence (1,
        // false) below.
        Leave(hit, new GeneralParticleAction { CopyParticle = true });

        Assert.Same(holder, splash.SceneObject.Parent);
        AssertClose(new(3, 0.2f, 0), splash.Transform.Position);
        AssertClose(Vector3.UnitY, splash.Transform.Forward);
        Assert.Equal((1, false), (splash.ParticleCount, splash.IsPlaying));
    }

    [Fact]
    public void A_thing_without_an_upper_side_keeps_the_splash_where_it_fell()
    {
        var ceiling = Wake("ceiling");
        // The one normal points down, so no vertex qualifies and the position falls back to the
        // point of the hit.
        ceiling.Add(
            new MeshRenderer
            {
                SharedMesh = new() { Vertices = [Vector3.Zero], Normals = [-Vector3.UnitY] },
            }
        );

        Leave(ceiling, new GeneralParticleAction());

        Assert.Equal(Hit.Point, splash.Transform.Position);
    }

    [Fact]
    public void A_clip_starts_and_stops_an_effect_by_its_name()
    {
        var controller = new AnimatorController("Pot");
        // The events lie at 0.2 s and 0.6 s. The checks at 0.4 s and 0.8 s fall between them and
        // after both, still within the clip's one second.
        var clip = new Clip("Boil", 1)
            .Event(0.2f, "PlayParticles", "Splash")
            .Event(0.6f, "StopParticles", "Splash");
        controller.Layer("Base Layer").State("Boil", clip);
        var pot = Wake("pot");
        pot.Add(
            new ParticlesBehaviour
            {
                ParticleEvents = [new() { ParticleName = "Splash", ParticleSystems = [splash] }],
            }
        );
        splash.EmissionRate = 0;
        pot.Add(new Animator { Controller = controller });

        host.RunFor(0.4);
        Assert.True(splash.IsPlaying);
        host.RunFor(0.4);
        Assert.False(splash.IsPlaying);
    }

    [Fact]
    public void Effects_take_plain_colors_and_leave_gradients_alone()
    {
        var color = new ParticleColorComponent { Particles = [splash] };
        var thing = new SceneObject("knife");
        thing.Add(color);
        thing.Add(new EntityBehaviour());
        Container.Current.Inject(thing);
        host.World.Scenes.Persistent.Add(thing);
        // Joining the scene already applies the component's own color, before any value is set.
        Assert.Equal(Color.Clear, splash.StartColor);

        var range = new ColorRange(Color.White, Color.Black);
        color.Color.Value = range;
        // The gradient comes after the range, yet StartColor keeps the range: a value that isn't a
        // plain color or range is passed over, not turned into one.
        color.Color.Value = Gradient.FadeOut(Color.White);

        Assert.Equal(range, splash.StartColor);
    }

    private SceneObject Wake(string name) => host.World.Scenes.Persistent.Add(name);

    private void Leave(SceneObject on, GeneralParticleAction action) =>
        action.Execute(null, splash, on, Hit, default);

    /// <summary>
    /// Positions and directions pass through transforms, so rounding is allowed for up to a
    /// thousandth of a unit.
    /// </summary>
    private static void AssertClose(Vector3 expected, Vector3 actual) =>
        Assert.True(
            Vector3.Distance(expected, actual) < 0.001f,
            $"Expected {expected}, found {actual}"
        );
}
