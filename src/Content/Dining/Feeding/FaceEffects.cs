/*
 * Builds the particle systems for a guest's face and hands them back grouped under names.
 * FeedingRules.Equip calls Add once it has a guest template with clip events, and appends the
 * result to that template's list. Effects from the ears and above the head hang on the head joint,
 * those from the mouth on the lips anchor, so they follow the animation. The small factories below
 * hold the settings; some take a count and speed, so that two effects can share them.
 */
using Saucepan.Content.Models;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Particles;
using static Saucepan.Content.Dining.Sprays;

namespace Saucepan.Content.Dining.Feeding;

/// <summary>What flies out of a guest's ears and mouth, under the names by which its clips play it.</summary>
internal static class FaceEffects
{
    /// <summary>Steam and breath grow until they can't be seen any more; the face shows through them.</summary>
    private static readonly float[] Spreading = [.4f, .8f, 1.05f, 1.2f, 1.3f];

    /// <summary>
    /// White throughout, so only the opacity changes: it falls slowly to .75 in the first 40% of a
    /// life and then goes to nothing, when Spreading has reached its largest size.
    /// </summary>
    private static readonly ColorRange Thinning = new Gradient(
        (0, Color.White.WithAlpha(.95f)),
        (.4f, Color.White.WithAlpha(.75f)),
        (1, Color.White.WithAlpha(0))
    );

    /// <summary>
    /// The guest must have joints called Head and LipsAnchor. The systems are created during the
    /// call, not when the result is enumerated, and each call adds a new set to the guest.
    /// </summary>
    public static IEnumerable<ParticleEvent> Add(SceneObject guest)
    {
        var (head, lips) = (guest.FindDeep("Head")!, guest.FindDeep("LipsAnchor")!);
        // Offsets from the two joints: the first lies just before the lips, the second above the
        // head and a little forward.
        var (ahead, crown) = (new Vector3(0, -.01f, .04f), new Vector3(0, .36f, .1f));
        return
        [
            Named("Steam", Steam(head, 1), Steam(head, -1)),
            Named("Drops", Drops(head, 1), Drops(head, -1)),
            Named("Fire", lips.AddSpray("flame", ahead, new(0, -.18f, 1), 10, Fire())),
            Named(
                "Sneeze",
                lips.AddSpray("steam", ahead, new(0, .45f, 1), 32, Cloud(22, 1.5f)),
                lips.AddSpray("puff", ahead, new(0, .3f, 1), 42, Peppercorns())
            ),
            Named("Breath", lips.AddSpray("steam", ahead, new(0, .5f, 1), 25, Cloud(5, .4f))),
            Named("Kiss", lips.AddSpray("heart", ahead, new(0, .5f, 1), 1, Kiss())),
            Named("Sparkles", head.AddSpray("star", crown, new(0, 1, .1f), 85, Stars(9, .5f))),
            Named("Dizzy", head.AddSpray("star", crown, new(0, 1, .1f), 90, Stars(6, .25f))),
        ];
    }

    /// <summary>
    /// Systems under one name belong to one event, which is how both ears steam together and a
    /// sneeze throws cloud and pepper at once.
    /// </summary>
    private static ParticleEvent Named(string name, params ParticleSystem[] systems) =>
        new() { ParticleName = name, ParticleSystems = [.. systems] };

    /// <summary>
    /// The side is 1 or -1 and mirrors both the starting point and the direction. At 30 a second
    /// for 1.7 seconds, each ear gives about 51 puffs. The negative gravity makes them rise.
    /// </summary>
    private static ParticleSystem Steam(SceneObject head, int side) =>
        head.AddSpray(
            "steam",
            new(side * .22f, .27f, .02f),
            new(side, .55f, 0),
            9,
            new()
            {
                Duration = 1.7f,
                EmissionRate = 30,
                StartLifetime = (.4f, .55f),
                StartSpeed = (.55f, .75f),
                StartSize = (.1f, .15f),
                SizeOverLifetime = Spreading,
                ColorOverLifetime = Thinning,
                Gravity = -.9f,
            }
        );

    /// <summary>
    /// Four drops a side in a single burst. They leave upwards and outwards, and the strong
    /// positive gravity bends them down again.
    /// </summary>
    private static ParticleSystem Drops(SceneObject head, int side) =>
        head.AddSpray(
            "puff",
            new(side * .19f, .27f, .12f),
            new(side, 1, .2f),
            28,
            new()
            {
                Bursts = [new(0, 4)],
                StartLifetime = (.45f, .6f),
                StartSpeed = (.6f, .9f),
                StartSize = (.03f, .042f),
                StartColor = Color.Hex("6CC8F5"),
                Stretch = .03f,
                Gravity = 2.6f,
            }
        );

    /// <summary>
    /// The spray points slightly downwards, and the negative gravity lifts the flames again as they
    /// fly.
    /// </summary>
    private static ParticleSystem Fire() =>
        new()
        {
            Duration = 1,
            EmissionRate = 42,
            StartLifetime = (.35f, .5f),
            StartSpeed = (1.3f, 1.6f),
            StartSize = (.13f, .19f),
            StartRotation = (-30, 30),
            SizeOverLifetime = Billow,
            Gravity = -1.2f,
        };

    /// <summary>
    /// The given speed is the fastest, and the slowest is 40% of it: .6 to 1.5 for the sneeze, .16
    /// to .4 for the breath.
    /// </summary>
    private static ParticleSystem Cloud(int puffs, float speed) =>
        new()
        {
            Bursts = [new(0, puffs)],
            StartLifetime = (.45f, .75f),
            StartSpeed = (.4f * speed, speed),
            StartSize = (.07f, .15f),
            SizeOverLifetime = Spreading,
            ColorOverLifetime = Thinning,
        };

    /// <summary>
    /// They burst at the same moment as the sneeze's cloud, so the sorting order keeps the tiny
    /// grains from being lost behind it.
    /// </summary>
    private static ParticleSystem Peppercorns() =>
        new()
        {
            Bursts = [new(0, 40)],
            StartLifetime = (.6f, .9f),
            StartSpeed = (.6f, 1.7f),
            StartSize = (.012f, .024f),
            StartColor = Between(Palette.Dark, Palette.DarkWood),
            Gravity = 1.4f,
            SortingOrder = 1,
        };

    /// <summary>
    /// One heart with fixed values instead of ranges, so each kiss looks the same. It drifts about
    /// .44 units in its life.
    /// </summary>
    private static ParticleSystem Kiss() =>
        new()
        {
            Bursts = [new(0, 1)],
            StartLifetime = 1.1f,
            StartSpeed = .4f,
            StartSize = .11f,
        };

    private static ParticleSystem Stars(int count, float speed) =>
        new()
        {
            Bursts = [new(0, count), new(.5f, count / 2)],
            EmissionShape = { Radius = .16f },
            StartLifetime = (.6f, .9f),
            StartSpeed = (.5f * speed, speed),
            StartSize = (.05f, .085f),
            StartColor = Between("FFB81F", "FFDB4A"),
            Spin = (-200, 200),
            Gravity = .3f,
        };
}
