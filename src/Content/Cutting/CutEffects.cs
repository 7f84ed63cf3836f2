using Orrin.Scene;
using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Particles;
using SkiaSharp;

namespace Saucepan.Content.Cutting;

/// <summary>What flies from a cut, under "Effects/CutJuice" and so on.</summary>
internal static class CutEffects
{
    private static readonly Lazy<Texture> Drop = Draw(
        static (canvas, paint) =>
        {
            paint.Color = new(226, 226, 226);
            canvas.DrawCircle(32, 32, 29, paint);
            paint.Color = SKColors.White;
            canvas.DrawCircle(28, 27, 20, paint);
        }
    );

    private static readonly Lazy<Texture> Crumb = Draw(
        static (canvas, paint) =>
        {
            paint.Color = new(205, 200, 190);
            canvas.DrawRoundRect(8, 12, 48, 42, 12, 12, paint);
            paint.Color = SKColors.White;
            canvas.DrawRoundRect(8, 12, 41, 33, 12, 12, paint);
        }
    );

    private static readonly Lazy<Texture> Leaf = Draw(
        static (canvas, paint) =>
        {
            using var outline = SKPath.ParseSvgPathData("M4 32Q30 -2 60 32Q30 66 4 32");
            canvas.DrawPath(outline, paint);
            paint.Color = new(200, 215, 190);
            canvas.DrawRect(8, 30, 44, 4, paint);
        }
    );

    private static readonly Lazy<Texture> Seed = Draw(
        static (canvas, paint) =>
        {
            using var outline = SKPath.ParseSvgPathData("M4 32C24 8 60 8 60 32C60 56 24 56 4 32");
            canvas.DrawPath(outline, paint);
        }
    );

    public static void Register(World world)
    {
        foreach (var kind in Enum.GetValues<CutSplash>())
            world.Resources.Register($"Effects/Cut{kind}", () => Make(kind));
    }

    public static SceneObject[] All(World world) =>
        [.. Enum.GetValues<CutSplash>().Select(kind => Load(world, kind))];

    /// <summary>They take turns, beginning with the second.</summary>
    public static ParticleSystem[] Of(World world, Food food) =>
        [
            Load(world, food.Splash.Then).Get<ParticleSystem>()!,
            Load(world, food.Splash.First).Get<ParticleSystem>()!,
        ];

    private static SceneObject Load(World world, CutSplash kind) =>
        world.Resources.Load<SceneObject>($"Effects/Cut{kind}")!;

    /// <summary>A splash to all sides in the food's colour, and a fountain of what gives the effect its name.</summary>
    private static SceneObject Make(CutSplash kind)
    {
        var effect = new SceneObject($"Cut{kind}");
        var splash = effect.Add(
            Burst(
                kind == CutSplash.Crumbs ? Crumb : Drop,
                28,
                kind == CutSplash.Spray ? .006f : .01f
            )
        );
        splash.EmissionShape.Kind = EmissionKind.Ball;
        // The effect is over when this one is.
        splash.Duration = 1;

        var fountain = kind switch
        {
            CutSplash.Juice => Burst(Drop, 26, .012f),
            CutSplash.Spray => Burst(Drop, 50, .006f),
            CutSplash.Crumbs => Burst(Crumb, 16, .011f),
            CutSplash.Leaves => Burst(Leaf, 12, .021f),
            _ => Burst(Seed, 18, .014f),
        };
        if (kind is CutSplash.Juice or CutSplash.Spray)
            fountain.Stretch = .012f;
        else
            (fountain.StartRotation, fountain.Spin) = ((0, 360), (-420, 420));
        if (kind == CutSplash.Leaves)
            fountain.StartColor = new(Color.Hex("4FA83D"), Color.Hex("9AD65A"));
        if (kind == CutSplash.Seeds)
            fountain.StartColor = new(Color.Hex("FFF1B8"), Color.Hex("EDB84A"));
        var upwards = new SceneObject("Fountain", effect);
        upwards.Transform.LocalRotation = Turn.Look(Vector3.UnitY);
        upwards.Add(fountain);

        effect.Add(
            new ParticleColorComponent
            {
                Particles = kind is CutSplash.Leaves or CutSplash.Seeds
                    ? [splash]
                    : [splash, fountain],
            }
        );
        effect.Add<EntityBehaviour>();
        return effect;
    }

    private static ParticleSystem Burst(Lazy<Texture> picture, int count, float size) =>
        new()
        {
            SharedMaterial = new("Cut effect", Shader.Flat) { Texture = picture.Value },
            CastsShadow = false,
            Loops = false,
            PlaysOnEnable = false,
            Duration = .2f,
            EmissionRate = 0,
            // Most come when the halves part.
            Bursts = [new(0, count / 3), new(.1f, count - count / 3)],
            EmissionShape =
            {
                Kind = EmissionKind.Cone,
                Angle = 48,
                Radius = .022f,
            },
            StartLifetime = (.5f, .8f),
            StartSpeed = (.35f, .85f),
            StartSize = (size * .55f, size),
            SizeOverLifetime = [.8f, 1, 1, .9f, 0],
            Gravity = 3.2f,
            Collision =
            {
                Enabled = true,
                SendsMessages = false,
                Bounce = .25f,
                LifetimeLoss = .4f,
                LayerMask = Layers.Mask("Kitchenware", "Static"),
            },
        };

    private static Lazy<Texture> Draw(Action<SKCanvas, SKPaint> draw) =>
        new(() =>
            Texture.Draw(
                64,
                64,
                canvas =>
                {
                    using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
                    draw(canvas, paint);
                }
            )
        );
}
