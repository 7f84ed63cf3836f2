/*
 * Puts into the dining scene what a visit needs: the entrance, the walking paths, the systems that
 * run the visit and the spawning of guests. Prepare does the heavy work in parallel and returns
 * once all of it is done. Build then adds the entrance, an empty Paths object that routes and
 * spawn places hang under, one VisitSystems object that carries the systems, and at last the
 * spawning. Routes come from GuestPaths and are turned into scene objects while the systems'
 * initialisers run, so a system is added with its paths already complete.
 */
using Saucepan.Content.Dining.Cleaning;
using Saucepan.Content.Dining.Mascot;
using Saucepan.Content.Models;
using Saucepan.Content.Rooms;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Visits;
using Saucepan.Game.Dining.Walking;

namespace Saucepan.Content.Dining;

/// <summary>The guests, their ways, and the rules that lead them from the street to the table and back.</summary>
internal static class Visits
{
    /// <summary>While the scene loads: otherwise a guest's first appearance would stall its tick.</summary>
    public static void Prepare() =>
        Parallel.Invoke(
            DiningEntrance.Prepare,
            MokuTemplate.Prepare,
            BucketTrolley.Prepare,
            () => Parallel.ForEach(Guest.Everyone, guest => guest.Model.Prepare())
        );

    public static void Build(Scene scene)
    {
        DiningEntrance.Build(scene);
        var paths = scene.Add("Paths");
        // The seat numbers 0 and 1. Entry and exit paths are made in this order, so entryPaths[1]
        // leads to the seat whose SeatComponent has Index 1.
        var seats = Enumerable.Range(0, Seats.Count).ToArray();
        var systems = scene.Add("VisitSystems");
        systems.Add<CustomerSystem>();
        systems.Add<CharacterSystem>();
        systems.Add<OrderSequenceSystem>();
        systems.Add<MoveToTableSystem>();
        systems.Add<FoodSelectionReactionSystem>();
        systems.Add<CharacterAnimatorOptimizationSystem>();
        systems.Add<AvatarMaskSystem>();
        systems.Add<WalkingSystem>();
        systems.Add<WalkingAvoidanceSystem>();
        systems.Add(
            new QueueingSystem
            {
                // Further back, and the second guest would still be on its way when the first has long knocked.
                queueOffset = -.1f,
                entryPaths =
                [
                    .. seats.Select(seat => GuestPaths.Entry(seat).Build(paths, $"Entry{seat}")),
                ],
                exitPaths =
                [
                    .. seats.Select(seat => GuestPaths.Exit(seat).Build(paths, $"Exit{seat}")),
                ],
            }
        );
        // The spread runs Route.Build at once. Build turns the first waypoint towards the second,
        // so a route with fewer than two points throws here, while the scene is built, and not
        // when a guest sets out.
        systems.Add(
            new PatrollingSystem
            {
                Paths =
                [
                    .. GuestPaths.Patrols().Select((route, i) => route.Build(paths, $"Patrol{i}")),
                ],
            }
        );
        AddSpawning(scene, paths);
    }

    /// <summary>
    /// Needs the Paths object from Build, because the entrance and spawn places become its
    /// children. Guest.Everyone feeds both the loading loop and characterTemplatePaths, so those
    /// two stay in step, but the knock puffs are set by hand, one property at a time.
    /// </summary>
    private static void AddSpawning(Scene scene, SceneObject paths)
    {
        // Templates and controllers too are made now, behind the loading cover.
        foreach (var guest in Guest.Everyone)
            paths.World.Resources.Load<SceneObject>($"Characters/{guest.Id}");
        var puffs = scene.Add("KnockPuffs");
        scene
            .Add("Guests")
            .Add(
                new CharacterSpawningSystem
                {
                    characterTemplatePaths =
                    [
                        .. Guest.Everyone.Select(guest => guest.Id.AsString()),
                    ],
                    defaultEntrance = Place("DefaultEntrance", GuestPaths.LeftEnd),
                    spawnPositions =
                    [
                        Place("SpawnLeft", GuestPaths.LeftEnd),
                        Place("SpawnRight", GuestPaths.RightEnd + .4f),
                    ],
                    pimKnockParticles = AddPuff(puffs, Palette.Yellow, .5f),
                    tumboKnockParticles = AddPuff(puffs, Palette.White, .32f),
                    luloKnockParticles = AddPuff(puffs, Palette.Mint, .46f),
                    quessaKnockParticles = AddPuff(puffs, Palette.LightCoral, .5f),
                }
            );

        // Makes an empty object on the floor, in the far lane, so that only x differs between the
        // places. DefaultEntrance and SpawnLeft are two objects on the same spot.
        Transform Place(string name, float x)
        {
            var place = new SceneObject(name, paths).Transform;
            place.Position = new(x, 0, GuestPaths.FarLane);
            return place;
        }
    }

    /// <summary>A ring of little clouds that springs off the door's inner side.</summary>
    private static ParticleSystem AddPuff(SceneObject parent, string color, float height)
    {
        // One burst of nine clouds at time 0, with no steady emission, so Duration only has to
        // outlast that moment. At a steady speed a cloud travels between .3 × .4 = .12 and .45 ×
        // .6 = .27 before it is gone.
        var puff = new SceneObject("Puff", parent);
        puff.Transform.Position = FloorPlan.Door + new Vector3(0, height, .08f);
        return puff.Add(
            new ParticleSystem
            {
                PlaysOnEnable = false,
                Loops = false,
                Duration = .1f,
                EmissionRate = 0,
                Bursts = [new(0, 9)],
                EmissionShape = { Kind = EmissionKind.Ring, Radius = .06f },
                StartLifetime = (.3f, .45f),
                StartSpeed = (.4f, .6f),
                StartSize = (.07f, .11f),
                SizeOverLifetime = [.6f, 1, .8f, .1f],
                StartColor = Color.Hex(color),
            }
        );
    }
}
