using Orrin.Scene;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Ticks;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Particles;
using SkiaSharp;

namespace Saucepan.Content.Cutting;

/// <summary>What flies from a cut, under "Effects/CutJuice" and so on, and which food gives what.</summary>
internal static class CutEffects
{
    private enum Kind
    {
        Juice,
        Spray,
        Crumbs,
        Leaves,
        Seeds,
    }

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
        foreach (var kind in Enum.GetValues<Kind>())
            world.Resources.Register($"Effects/Cut{kind}", () => Make(kind));
    }

    public static SceneObject[] All(World world) =>
        [.. Enum.GetValues<Kind>().Select(kind => Load(world, kind))];

    /// <summary>They take turns, beginning with the second.</summary>
    public static ParticleSystem[] Of(World world, string food)
    {
        var (first, then) = food switch
        {
            "Tomato" or "Watermelon" or "Pumpkin" or "Pepper" => (Kind.Seeds, Kind.Juice),
            "Kiwi" or "Pitaya" or "Apple" or "Cucumber" or "Eggplant" => (Kind.Juice, Kind.Seeds),
            "Orange" or "Lemon" or "Mango" or "Blueberry" or "Beef" or "Fish" => (
                Kind.Juice,
                Kind.Spray
            ),
            "Strawberry" or "Pineapple" => (Kind.Juice, Kind.Leaves),
            "Lettuce" or "LettuceLeaf" or "Beans" => (Kind.Leaves, Kind.Spray),
            "Broccoli" or "Carrot" => (Kind.Crumbs, Kind.Leaves),
            "Corn" => (Kind.Seeds, Kind.Crumbs),
            "Onion" or "Potato" or "Lotus" => (Kind.Spray, Kind.Crumbs),
            _ => (Kind.Crumbs, Kind.Spray),
        };
        return
        [
            Load(world, then).Get<ParticleSystem>()!,
            Load(world, first).Get<ParticleSystem>()!,
        ];
    }

    private static SceneObject Load(World world, Kind kind) =>
        world.Resources.Load<SceneObject>($"Effects/Cut{kind}")!;

    /// <summary>A splash to all sides in the food's colour, and a fountain of what gives the effect its name.</summary>
    private static SceneObject Make(Kind kind)
    {
        var effect = new SceneObject($"Cut{kind}");
        var splash = effect.Add(
            Burst(kind == Kind.Crumbs ? Crumb : Drop, 28, kind == Kind.Spray ? .006f : .01f)
        );
        splash.EmissionShape.Kind = EmissionKind.Ball;
        // The effect is over when this one is.
        splash.Duration = 1;

        var fountain = kind switch
        {
            Kind.Juice => Burst(Drop, 26, .012f),
            Kind.Spray => Burst(Drop, 50, .006f),
            Kind.Crumbs => Burst(Crumb, 16, .011f),
            Kind.Leaves => Burst(Leaf, 12, .021f),
            _ => Burst(Seed, 18, .014f),
        };
        if (kind is Kind.Juice or Kind.Spray)
            fountain.Stretch = .012f;
        else
            (fountain.StartRotation, fountain.Spin) = ((0, 360), (-420, 420));
        if (kind == Kind.Leaves)
            fountain.StartColor = new(Color.Hex("4FA83D"), Color.Hex("9AD65A"));
        if (kind == Kind.Seeds)
            fountain.StartColor = new(Color.Hex("FFF1B8"), Color.Hex("EDB84A"));
        var upwards = new SceneObject("Fountain", effect);
        upwards.Transform.LocalRotation = Turn.Look(Vector3.UnitY);
        upwards.Add(fountain);

        effect.Add(
            new ParticleColorComponent
            {
                Particles = kind is Kind.Leaves or Kind.Seeds ? [splash] : [splash, fountain],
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
