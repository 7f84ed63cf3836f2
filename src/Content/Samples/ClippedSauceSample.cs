/*
 * Shows two effects of sauce side by side. On the left, a puddle's shader gets two balls to cut
 * out; on the right, a particle system rains on a potato, and Splashes answers each hit with a
 * short-lived particle system of its own. Prepare makes the mesh and the potato ready before Build
 * uses them.
 */
using Saucepan.Content.Cooking;
using Saucepan.Content.Models.Kit;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Content.Samples;

/// <summary>A puddle of sauce with two balls cut out of it, and drops that cover the upper side of what they fall on.</summary>
internal static class ClippedSauceSample
{
    /// <summary>
    /// Shared by puddle, drops and splashes, so that all of it looks like the same sauce.
    /// </summary>
    private const string Red = "D8231A";

    public static readonly SceneDefinition Definition = new("Samples/ClippedSauce", Build, Prepare);

    /// <summary>
    /// Built once, at the first use. Prepare asks for the value so that Build doesn't have to wait
    /// for it.
    /// </summary>
    private static readonly Lazy<Mesh> Puddle = new(static () =>
        new MeshBuilder("Puddle").Add(Part.Of(Field.Egg(.1f, .014f, .1f), 80).Painted(Red)).Build()
    );

    private static void Prepare()
    {
        _ = Puddle.Value;
        Ingredients.Of("Potato").Prepare();
    }

    private static void Build(Scene scene)
    {
        Studio.Open(scene, new(0, .55f, .5f), Vector3.Zero, 28);
        AddPuddle(scene, new(-.12f, 0, 0));
        AddRain(scene, new(.12f, 0, 0));
    }

    private static void AddPuddle(Scene scene, Vector3 place)
    {
        var sauce = Studio.Show(scene, Puddle.Value, place).SceneObject.Get<MeshRenderer>()!;
        sauce.SharedMaterial = new("Sauce", Shader.Sauce);
        var mesh = sauce.Mesh!;
        // Gives every vertex the same colour; PaintChanged has to follow, since the array is
        // replaced behind the mesh's back.
        mesh.Paint = Array.ConvertAll(mesh.Vertices, static _ => Color.Hex(Red));
        mesh.PaintChanged();
        sauce.Values.Set(ShaderValue.Clip, 1);
        // The balls are given in the scene's coordinates, not the puddle's, hence the added place.
        // With the puddle at x = -.12 this one is centred at (-.2, 0, .05).
        sauce.Values.Set(ShaderValue.Position, new Vector4(place + new Vector3(-.08f, 0, .05f), 0));
        sauce.Values.Set(ShaderValue.Radius, .05f);
        sauce.Values.Set(ShaderValue.Clip2, 1);
        sauce.Values.Set(
            ShaderValue.Position2,
            new Vector4(place + new Vector3(.03f, 0, -.02f), 0)
        );
        sauce.Values.Set(ShaderValue.Radius2, .03f);
    }

    private static void AddRain(Scene scene, Vector3 place)
    {
        var food = Ingredients.Of("Potato").Make();
        food.Get<Body>()!.IsKinematic = true;
        // Lifts the potato by the depth of its lowest point, so that it rests on height 0. Being
        // kinematic, it stays there under the rain.
        food.Transform.Position = place with { Y = -food.Get<MeshRenderer>()!.LocalBounds.Min.Y };
        scene.Add(food);
        var cloud = scene.Add("Rain");
        cloud.Transform.Position = place with { Y = .3f };
        // Turns the cloud's z axis straight down, towards the potato .3 below.
        cloud.Transform.LocalEulerAngles = new(90, 0, 0);
        // Collisions are limited to the food layers, so only food can call forth a splash.
        cloud.Add(
            new ParticleSystem
            {
                EmissionRate = 12,
                EmissionShape = { Kind = EmissionKind.Point },
                StartLifetime = 1,
                StartSpeed = .5f,
                Gravity = 1,
                StartSize = .012f,
                StartColor = Color.Hex(Red),
                Collision =
                {
                    Enabled = true,
                    LayerMask = LayerMaskUtilities.FoodMask,
                    LifetimeLoss = 1,
                },
            }
        );
        cloud.Add<Splashes>();
    }

    private sealed class Splashes : Behaviour
    {
        private const float Seconds = 4;

        /// <summary>
        /// One action serves all hits, as what differs from hit to hit is passed to Execute.
        /// </summary>
        private static readonly GeneralParticleAction Action = new() { CopyParticle = true };

        private IDisposable? drops;

        /// <summary>
        /// Listens to the collisions of the whole world, not to one system's. The subscription
        /// lasts only while the behaviour is enabled; without the disposal in OnDisable, enabling
        /// it again would make two splashes for each hit.
        /// </summary>
        protected override void OnEnable() =>
            drops = World.Particles.Collided.Subscribe(hits =>
            {
                foreach (var hit in hits.Collisions)
                    Action.Execute(null, MakeSplash(), hits.Object, hit, default);
            });

        protected override void OnDisable() => drops?.Dispose();

        /// <summary>
        /// The system emits nothing by itself: it doesn't play when enabled and its rate is 0. Its
        /// particle comes from the action that gets it in OnEnable.
        /// </summary>
        private ParticleSystem MakeSplash()
        {
            var splash = SceneObject
                .Scene!.Add("Splash")
                .Add(
                    new ParticleSystem
                    {
                        PlaysOnEnable = false,
                        EmissionRate = 0,
                        EmissionShape = { Kind = EmissionKind.Point },
                        Alignment = ParticleAlignment.Local,
                        StartLifetime = Seconds,
                        StartSpeed = 0,
                        StartSize = .02f,
                        StartColor = Color.Hex(Red),
                    }
                );
            // It lies on the food, and so is drawn in its own space.
            splash.SimulationSpace = splash.Transform;
            // The object goes when its particle's lifetime is over. At 12 drops a second and 4
            // seconds each, about 48 splashes exist at once if every drop hits once.
            splash.SceneObject.Destroy(Seconds);
            return splash;
        }
    }
}
