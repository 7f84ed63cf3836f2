/*
 * Makes the particle emitters for foam, spits, soot, smoke, steam and fire, each as a new scene
 * object turned upwards by Upright. Most start with an emission rate of zero and stay still until
 * their user raises it; the oil smoke instead gives one burst each time it is played. Soot, oil
 * smoke and lid steam begin as the same Cloud, which the last two then adjust.
 */
using Saucepan.Content.Cooking;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using SkiaSharp;

namespace Saucepan.Content.StoveTop;

/// <summary>The particles of hot oil, water and gas.</summary>
internal static class StoveEffects
{
    /// <summary>
    /// Drawn when the first foam is made, then shared by all foam.
    /// </summary>
    private static readonly Lazy<Texture> BubblePicture = new(() =>
        Texture.Draw(48, 48, DrawBubble)
    );

    public static SceneObject MakeFoam(Color color) =>
        Upright(
            "Foam",
            new()
            {
                EmissionRate = 0,
                StartLifetime = (.25f, .6f),
                StartSpeed = .004f,
                StartSize = (.004f, .011f),
                SizeOverLifetime = [.3f, .9f, 1, 1.15f],
                StartColor = color,
                SharedMaterial = new("Bubble") { Texture = BubblePicture.Value },
            }
        );

    /// <summary>
    /// The drops leave fast within a cone and the positive gravity pulls them down again, while the
    /// clouds and the fire have a negative one and rise.
    /// </summary>
    public static SceneObject MakeSpits(Color color) =>
        Upright(
            "Spits",
            new()
            {
                EmissionRate = 0,
                EmissionShape = { Kind = EmissionKind.Cone, Angle = 38 },
                StartLifetime = (.22f, .4f),
                StartSpeed = (.45f, .95f),
                StartSize = (.003f, .006f),
                Stretch = .012f,
                Gravity = 4.5f,
                StartColor = color,
            }
        );

    /// <summary>Rises from food that burns.</summary>
    public static SceneObject MakeSoot() => Upright("Soot", Cloud(Color.Hex("5E555866"), .05f));

    /// <summary>
    /// Has to be played by its user, since it neither loops nor starts when enabled. The rate stays
    /// zero, so the seven puffs of the burst are all that one play gives.
    /// </summary>
    public static SceneObject MakeOilSmoke()
    {
        var puff = Cloud(Color.Hex("FFFAF070"), .06f);
        (puff.Loops, puff.PlaysOnEnable, puff.Duration) = (false, false, .3f);
        // A tick late: it is moved to the food after it was started.
        puff.Bursts = [new(.04f, 7)];
        // Replaces the cloud's shape with a wide cone, so that the few puffs spread out instead of
        // rising in one column.
        puff.EmissionShape = new()
        {
            Kind = EmissionKind.Cone,
            Angle = 60,
            Radius = .02f,
        };
        (puff.StartSpeed, puff.StartLifetime) = ((.05f, .12f), (.6f, 1));
        return Upright("OilSmoke", puff);
    }

    /// <summary>Escapes round the steamer's rim.</summary>
    public static SceneObject MakeLidSteam()
    {
        // Only the look and the ring are set here; the rate is still zero and comes from whoever
        // holds the lid.
        var steam = Cloud(Color.White.WithAlpha(.7f), .05f);
        steam.EmissionShape = new() { Kind = EmissionKind.Ring, Radius = .11f };
        return Upright("LidSteam", steam);
    }

    /// <summary>The glow between the flames. It rises until the cookware's bottom spreads it out.</summary>
    public static SceneObject MakeFire() =>
        Upright(
            "Fire",
            new()
            {
                EmissionRate = 0,
                EmissionShape = { Kind = EmissionKind.Ring, Radius = .07f },
                StartLifetime = (.22f, .32f),
                StartSize = (.02f, .03f),
                SizeOverLifetime = [.7f, 1, .9f, .4f],
                Gravity = -.8f,
                ColorOverLifetime = new Gradient(
                    (0, Color.Hex("4AA8FF90")),
                    (.5f, Color.Hex("7CC8FF80")),
                    (.75f, Color.Hex("FFB03A80")),
                    (1, Color.Hex("FF7A2A00"))
                ),
            }
        );

    /// <summary>
    /// Returns a new system on each call, so callers may change it freely. Size is the largest a
    /// puff starts with: .05 gives .03 to .05, and growing to 1.8 times that ends at .09 at most.
    /// </summary>
    public static ParticleSystem Cloud(Color color, float size) =>
        new()
        {
            EmissionRate = 0,
            StartLifetime = (.9f, 1.4f),
            StartSpeed = (.02f, .05f),
            StartSize = (size * .6f, size),
            SizeOverLifetime = [.4f, 1, 1.4f, 1.8f],
            Gravity = -.16f,
            SharedMaterial = Steams.Look,
            StartColor = color,
            ColorOverLifetime = Gradient.FadeOut(Color.White),
        };

    /// <summary>Emitters point along +z.</summary>
    public static SceneObject Upright(string name, ParticleSystem particles)
    {
        var emitter = new SceneObject(name);
        // A turn of -90° about x brings the emitter's +z to point up.
        emitter.Transform.LocalEulerAngles = new(-90, 0, 0);
        emitter.Add(particles);
        return emitter;
    }

    /// <summary>
    /// Paints from back to front with one paint: a faint body, a small highlight, then the outline.
    /// The outline reaches 20 + 2.5 = 22.5 from the centre at 24, so it stays inside the 48 pixels.
    /// </summary>
    private static void DrawBubble(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White.WithAlpha(95) };
        canvas.DrawCircle(24, 24, 20, paint);
        // Back to full white, or the highlight would be as faint as the body.
        paint.Color = SKColors.White;
        canvas.DrawCircle(29, 17, 5, paint);
        (paint.IsStroke, paint.StrokeWidth, paint.Color) = (true, 5, SKColors.White.WithAlpha(215));
        canvas.DrawCircle(24, 24, 20, paint);
    }
}
