using Orrin.Scene;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Ui;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Foundation.Layering;

namespace Saucepan.Content.Dining.Cleaning;

/// <summary>Where the tablecloth gets dirty, the shapes of its spots, and the sparkles when it is clean.</summary>
internal static class ClothDirt
{
    /// <summary>
    /// Within these even the largest spot stays on the round cloth. Bites spill forwards, so it is deeper than wide.
    /// </summary>
    private const float Width = .64f;

    private const float Depth = .82f;

    /// <summary>
    /// Between a spot and the sponge's middle: also its corners wipe. A quick stroke moves it about twice as far in a tick.
    /// </summary>
    private const float WipeRadius = .12f;

    /// <summary>Above the cloth, and below the floor of every plate.</summary>
    private const float SpotHeight = .003f;

    private const int SweepSteps = 7;

    private static readonly string[] Shapes = ["splash", "puddle", "smear", "drops"];

    public static void Build(Scene scene)
    {
        var cloth = scene.Add("ClothDirt");
        cloth.Transform.Position = FloorPlan.Table + Vector3.UnitY * DiningSet.TableHeight;
        var area = new SceneObject("ConstrainArea", cloth) { Layer = LayerUtilities.IgnoreRaycast };
        cloth.Add(
            new TableclothComponent
            {
                // Flat: spots take its nearest point to a bite high above it.
                ConstrainArea = area.Add(
                    new BoxCollider
                    {
                        Center = new(0, SpotHeight - TableclothSystem.SpotLift, 0),
                        Size = new(Width, .002f, Depth),
                        IsTrigger = true,
                    }
                ),
                CleanUpParticle = AddSparkles(cloth),
                DirtySpotTemplates = Array.ConvertAll(Shapes, MakeSpot),
                RaycastNum = 16,
                // Just beside the plate. A bite is taken at the guest's mouth, and counts from the cloth's edge there.
                RangeMin = .17f,
                RangeMax = .4f,
                RangeAngle = 50,
            }
        );
        cloth.Add<DirtComponent>();
        cloth.Add<EntityBehaviour>();
    }

    private static SceneObject MakeSpot(string shape)
    {
        var spot = new SceneObject("Spot") { Layer = LayerUtilities.SpriteLayer };
        spot.Add(new SpriteRenderer { Texture = Drawings.Get($"spot-{shape}").At(128, 128, 1) });
        spot.Add<SpillsAnyWay>();
        spot.Add(new SphereCollider { Radius = WipeRadius, IsTrigger = true });
        spot.Add<DirtSpotComponent>();
        spot.Add<EntityBehaviour>();
        return spot;
    }

    /// <summary>Strips across the cloth that light up from left to right; the first plays the others.</summary>
    private static ParticleSystem AddSparkles(SceneObject cloth)
    {
        var sweep = new SceneObject("Sparkles", cloth);
        var strips = Enumerable
            .Range(0, SweepSteps)
            .Select(step => AddStrip(sweep, step))
            .ToArray();
        foreach (var strip in strips[1..])
            strip.SceneObject.SetParent(strips[0].SceneObject);
        return strips[0];
    }

    private static ParticleSystem AddStrip(SceneObject sweep, int step)
    {
        const float radius = DiningSet.TableRadius - .04f;
        const float width = 2 * radius / SweepSteps;
        var x = (step + .5f) * width - radius;
        var length = 2 * MathF.Sqrt(radius * radius - x * x);
        var strip = sweep.AddSpray(
            "sparkle",
            new(x, .05f, 0),
            Vector3.UnitY,
            0,
            new()
            {
                Bursts = [new(step * .07f, (int)(length * 8))],
                StartLifetime = (.55f, .85f),
                StartSpeed = (.05f, .22f),
                StartSize = (.06f, .15f),
                Spin = (-70, 70),
            }
        );
        strip.Transform.LocalEulerAngles = new(-90, 0, 0);
        (strip.EmissionShape.Kind, strip.EmissionShape.Size) = (
            EmissionKind.Box,
            new(width, length, 0)
        );
        return strip;
    }
}
