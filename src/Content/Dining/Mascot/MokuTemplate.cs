/*
 * Puts together the one mascot and the places where he can stand. Build makes an outer object,
 * hangs the figure and the award star under it side by side, lets MokuTools and MokuUniform fit
 * out the figure, adds the components, and puts the whole into the scene last. The anchors for his
 * poses hang from an object of their own, so they stay put when he moves. Prepare readies the
 * models ahead, and AddEffects makes the particle effects that the ceremony's clips call by name.
 */
using Orrin.Scene;
using Saucepan.Content.Models.Characters;
using Saucepan.Content.Models.Furniture;
using Saucepan.Content.Rooms;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Mascot;
using Saucepan.Game.Dining.Stars;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Particles;

namespace Saucepan.Content.Dining.Mascot;

/// <summary>The one Moku of the house. He has no CharacterComponent: the door waits for all who have one to be outside.</summary>
internal static class MokuTemplate
{
    /// <summary>In the kitchen: the flag of his pose, where he is, and how he is turned.</summary>
    private static readonly (string Pose, Vector3 Place, float Degrees)[] Spots =
    [
        ("Stir", new(2.03f, 1.44f, -1.38f), -18),
        ("Sweep", new(-2.0f, 0, .05f), 25),
        ("Taste", new(-.86f, 1.26f, -1.36f), 8),
        ("Nap", new(-1.93f, 1.78f, -1.05f), 8),
    ];

    public static void Prepare() =>
        Parallel.Invoke(
            Moku.Model.Prepare,
            MokuUniform.Prepare,
            MokuTools.Prepare,
            Stars.Golden.Prepare
        );

    public static MokuComponent Build(Scene scene)
    {
        var spots = scene.Add("MokuSpots");
        var moku = new SceneObject("Moku");
        // Rules place the outer object; clips turn and scale the one inside.
        var figure = Moku.Model.Make();
        figure.Name = "Figure";
        figure.SetParent(moku, keepWorldPose: false);
        MokuTools.Add(figure);
        // On a layer that fingers reach at every view, and that no rule looks for.
        new SceneObject("TouchArea", figure) { Layer = Layers.Find("WorldUI") }.Add(
            new CapsuleCollider
            {
                Center = new(0, .52f, 0),
                Radius = .26f,
                Height = 1.04f,
                IsTrigger = true,
            }
        );
        moku.Add(new TouchAnswer { Sound = "guests/Moku/giggle", Squash = .14f });
        // Beside the figure and not inside it, so that his spin and squash don't drag the star
        // along. It starts inactive, and its trail, which plays on enable, waits with it.
        var star = Stars.Golden.Make();
        star.Name = MokuCeremony.Star;
        star.SetParent(moku, keepWorldPose: false);
        star.SetActive(false);

        // Needs the finished figure: it hangs the hats from his head, under the joint that the
        // ceremony shakes when the new hat appears.
        moku.Add(MokuUniform.Add(figure));
        moku.Add<AwardStarComponent>();
        moku.Add(new Animator { Controller = MokuAnimator.Controller });
        moku.Add(new AnimationEvents { ParticleEvents = [.. AddEffects(moku, star)] });
        // The default place is the award spot, unturned. MokuCeremony.Sign is measured from that
        // spot, so star and sparks meet the sign only while he stands there.
        var places = moku.Add(
            new MokuComponent
            {
                Default = Anchor(spots, ("Idle", FloorPlan.AwardSpot, 0)),
                AnimationAnchors = [.. Spots.Select(spot => Anchor(spots, spot))],
            }
        );
        moku.Add<EntityBehaviour>();
        scene.Add(moku);
        return places;
    }

    /// <summary>
    /// The pose's name serves twice: as the trigger and, with Spot added, as the object's name, so
    /// Stir gives StirSpot. He is turned about the upright axis only.
    /// </summary>
    private static AnimationAnchor Anchor(
        SceneObject parent,
        (string Pose, Vector3 Place, float Degrees) spot
    )
    {
        var anchor = new SceneObject(spot.Pose + "Spot", parent).Transform;
        anchor.Position = spot.Place;
        anchor.Rotation = Turn.Euler(0, spot.Degrees, 0);
        return new() { Anchor = anchor, Trigger = spot.Pose };
    }

    private static IEnumerable<ParticleEvent> AddEffects(SceneObject moku, SceneObject star)
    {
        (string, string)[] colors =
        [
            ("F2637E", "FF9C3A"),
            ("3FC1D8", "8BCF55"),
            ("FFC93C", "B58BF0"),
        ];
        // The trail belongs to the star and runs by itself, so it isn't among the events returned.
        var trail = star.AddSpray("star", default, Vector3.UnitZ, 120, Sparks(.2f));
        (trail.EmissionRate, trail.PlaysOnEnable, trail.Loops) = (40, true, true);
        // Sparks makes a new system for each call, so this burst of 26 doesn't alter the trail. It
        // hangs from him and not from the star, which has shrunk to nothing by the hit.
        var burst = Sparks(1.2f);
        burst.Bursts = [new(0, 26)];
        return
        [
            new()
            {
                ParticleName = "Hit",
                ParticleSystems =
                [
                    moku.AddSpray(
                        "star",
                        MokuCeremony.Sign + new Vector3(0, 0, .15f),
                        Vector3.UnitZ,
                        90,
                        burst
                    ),
                ],
            },
            new()
            {
                ParticleName = "Poof",
                ParticleSystems =
                [
                    moku.AddSpray("puff", new(0, .6f, .25f), Vector3.UnitZ, 90, Poof()),
                ],
            },
            new()
            {
                ParticleName = "Confetti",
                ParticleSystems =
                [
                    .. colors.Select(pair =>
                        moku.AddSpray(
                            "confetti",
                            new(0, 2.1f, .2f),
                            new(0, -1, .05f),
                            40,
                            Confetti(pair.Item1, pair.Item2)
                        )
                    ),
                ],
            },
        ];
    }

    private static ParticleSystem Sparks(float speed) =>
        new()
        {
            StartLifetime = (.45f, .8f),
            StartSpeed = (speed / 2, speed),
            StartSize = (.05f, .1f),
            StartColor = Sprays.Between("FFA81F", "FFD83A"),
            Spin = (-200, 200),
            Gravity = .6f,
        };

    /// <summary>
    /// All 20 puffs come at once and live .35 to .55 seconds. Shown at 2.03 in the ceremony, they
    /// outlast the change at 2.15 and are gone by 2.58, just before he lands.
    /// </summary>
    private static ParticleSystem Poof() =>
        new()
        {
            Bursts = [new(0, 20)],
            EmissionShape = { Radius = .25f },
            StartLifetime = (.35f, .55f),
            StartSpeed = (.5f, 1),
            StartSize = (.2f, .32f),
        };

    /// <summary>
    /// 42 a second for 1.7 seconds makes about 71 pieces, and AddEffects makes one such spray for
    /// each of its three colour pairs, about 214 in all.
    /// </summary>
    private static ParticleSystem Confetti(string one, string other) =>
        new()
        {
            Duration = 1.7f,
            EmissionRate = 42,
            EmissionShape = { Radius = 1 },
            StartLifetime = (1.7f, 2.1f),
            StartSpeed = (.6f, 1.1f),
            StartSize = (.05f, .08f),
            StartColor = Sprays.Between(one, other),
            StartRotation = (0, 180),
            Spin = (-320, 320),
            Gravity = .35f,
        };
}
