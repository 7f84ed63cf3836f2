using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Fluids.Dots;
using Saucepan.Game.Fluids.Pouring;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Condiments;

/// <summary>What falls out of a vessel or a pinch: how it looks on its way, and as dots on the food.</summary>
/// <param name="Size">Of a dot, in metres.</param>
/// <param name="Dots">All that a recipe has of it; a weak device has half as many.</param>
internal sealed record Mark(Material Picture, Color Color, Spread Size, int Dots)
{
    /// <summary>Streams are drawn after all dots.</summary>
    public const int StreamOrder = 10_000;

    /// <summary>The shadow keeps pale grains visible on pale food.</summary>
    private static readonly ParticleLayer[] Dry = [new(1, 0, -.6f, .6f), new(1, .045f, 0)];

    private static readonly int Targets = Layers.Mask("Kitchenware", Layers.Food);

    private bool IsSauce => Picture.Shader == Shader.Poured;

    /// <summary>Thirty drops a second: enough for twelve seconds, and for six on a weak device.</summary>
    public static Mark Sauce(string color, Spread size) =>
        new(MarkPictures.Sauce, Color.Hex(color), size, 360);

    /// <summary>Gives a source a stream and dots of its own.</summary>
    /// <param name="delay">Seconds from the start of the stream to its first drop.</param>
    public void AddTo(SceneObject source, float delay)
    {
        source.Add(
            new PourableParticlesComponent
            {
                DripdownParticle = MakeStream(source.Name, delay),
                LayerMask = Targets,
            }
        );
        source.Add(
            new SauceParticleComponent
            {
                Template = MakeDot(source.Name),
                WarmUpCount = Dots,
                // So few drops are in the air that any culling would leave gaps.
                Culling = 0,
                ParticleDelegates = [new SurfaceDotAction { Joins = IsSauce }],
            }
        );
    }

    public SceneObject MakeStream(string name, float delay)
    {
        var stream = new SceneObject($"{name}Stream")
        {
            // Only what pours on this layer stains the dishware.
            Layer = IsSauce ? LayerUtilities.SauceLayer : LayerUtilities.DefaultLayer,
        };
        stream.Transform.LocalEulerAngles = new(90, 0, 0);
        stream.Add(
            new ParticleSystem
            {
                PlaysOnEnable = false,
                StartDelay = delay,
                EmissionRate = Clock.TicksPerSecond,
                EmissionShape =
                {
                    Kind = IsSauce ? EmissionKind.Point : EmissionKind.Cone,
                    Radius = .006f,
                    Angle = 24,
                },
                StartLifetime = .7f,
                StartSpeed = IsSauce ? .4f : (.2f, .4f),
                Gravity = IsSauce ? 2.2f : 1.2f,
                // Drops of different sizes would give the string steps.
                StartSize = IsSauce ? (Size.Min + Size.Max) * .275f : Size * .9f,
                StartRotation = (0, 360),
                Spin = (-300, 300),
                StartColor = Color,
                IsJoined = IsSauce,
                SharedMaterial = Picture,
                SortingOrder = StreamOrder,
                // It ends on the worktop too, but leaves nothing there.
                Collision =
                {
                    Enabled = true,
                    LayerMask = Targets | Layers.Mask("Static"),
                    LifetimeLoss = 1,
                },
            }
        );
        return stream;
    }

    private SceneObject MakeDot(string name)
    {
        var dot = new SceneObject($"{name}Dot");
        dot.Add(
            new ParticleSystem
            {
                PlaysOnEnable = false,
                EmissionRate = 0,
                MaxParticles = 1,
                StartSpeed = 0,
                StartSize = Size,
                StartRotation = (0, 360),
                StartColor = Color,
                Layers = Dry,
                SharedMaterial = Picture,
            }
        );
        return dot;
    }
}
