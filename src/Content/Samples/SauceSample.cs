/*
 * Registers two scenes that show sauce as chains of single, motionless particles. Build pours one
 * growing blot and two crossing lines, and BuildSandwich puts one large drop between the halves of
 * a bun. Both use Pour, which asks a function for the place and size of each drop by its number.
 */
using Saucepan.Content.Condiments;
using Saucepan.Content.Models.Foods;
using Saucepan.Content.Recipes.Sandwich;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Cutting.Bread;

namespace Saucepan.Content.Samples;

/// <summary>Sauce on a table: from a bottle that was held still for twelve seconds, and in two lines that cross.</summary>
internal static class SauceSample
{
    private const float Drop = .011f;

    public static void Register(World world)
    {
        world.Scenes.Register(new("Samples/Sauce", Build));
        world.Scenes.Register(new("Samples/SauceInSandwich", BuildSandwich));
    }

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, .4f, .35f), Vector3.Zero, 22);
        // All 360 drops share one place and grow from .011 to about .054, so they form one
        // widening blot.
        Pour(scene, "F5B914", 360, static i => (new(-.06f, 0, 0), Drop + i * .00012f));
        // This line and the next meet at (.06, 0, 0), which both reach with their drop 20.
        Pour(scene, "D8231A", 40, static i => (new(.02f + i * .002f, 0, i * .001f - .02f), Drop));
        Pour(scene, "FFF0C8", 40, static i => (new(.06f, 0, .04f - i * .002f), Drop));
    }

    /// <summary>Ketchup that looks out between the halves.</summary>
    private static void BuildSandwich(Scene scene)
    {
        Studio.Open(scene, new(0, .25f, .6f), new(0, .05f, 0), 24);
        var bun = BunTemplates.Working(Bun.Sesame);
        scene.Add(bun);
        var bread = bun.Get<BreadComponent>()!;
        // The whole loaf must be hidden when the halves are shown, or it would cover the cut and
        // the sauce.
        bread.FullBread!.SetActive(false);
        bread.UpperHalfBread!.SetActive(true);
        bread.LowerHalfBread!.SetActive(true);
        Pour(scene, "D8231A", 1, static _ => (new(0, Bun.Sesame.CutHeight, .09f), .04f));
    }

    private static void Pour(
        Scene scene,
        string color,
        int drops,
        Func<int, (Vector3 Place, float Size)> find
    )
    {
        // Begins as null for each call, so a pour joins its own drops and not those of an earlier
        // pour.
        ParticleSystem? earlier = null;
        for (var i = 0; i < drops; i++)
        {
            var (place, size) = find(i);
            var thing = scene.Add("Drop");
            thing.Transform.Position = place;
            // The particle takes its alignment from this object, so pointing it upwards lays the
            // drop flat on the table.
            thing.Transform.LookAt(place + Vector3.UnitY);
            // With no speed, a lifetime of 1000 and no playing by itself, the one particle emitted
            // below stays where it is put.
            var drop = thing.Add(
                new ParticleSystem
                {
                    Alignment = ParticleAlignment.Local,
                    SimulationSpace = thing.Transform,
                    PlaysOnEnable = false,
                    StartLifetime = 1000,
                    StartSpeed = 0,
                    StartSize = size,
                    StartColor = Color.Hex(color),
                    SharedMaterial = MarkPictures.Sauce,
                }
            );
            drop.Emit(1);
            // Joined after Emit, when the drop has its particle. The first one passes null, as
            // nothing came before it.
            drop.JoinTo(earlier);
            earlier = drop;
        }
    }
}
