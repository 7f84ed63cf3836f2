/*
 * Moves six vegetables through the film by working out a stance for each from the time alone. Pose
 * picks the phase (arriving, leaping, swimming, flying or dancing), and that phase's method
 * returns place, squash, roll and size, which Pose writes to the transforms. Because nothing
 * carries over from one call to the next, the film can be posed at any moment in any order. An
 * actor's index ties it to its leap in Splashes, its Return, its side and its place in the soup,
 * so the order of Actors matters.
 */
using Saucepan.Content.Models.Foods;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using static Saucepan.Content.Film.FilmMotion;
using static Saucepan.Content.Film.FilmTimes;

namespace Saucepan.Content.Film;

/// <summary>They hop up to the pot, leap in one by one, shoot out when it pops, and dance beside the logo.</summary>
internal sealed class FilmVegetables
{
    /// <summary>
    /// FilmSound starts its slides by the same .6 seconds, written there as a number.
    /// </summary>
    private const float LeapSeconds = .6f;
    private const float InSoup = .62f;

    /// <summary>In the order of their leaps, from the left and the right in turn.</summary>
    private static readonly Actor[] Actors =
    [
        new("Tomato", .135f, Wide: new(-.33f, 0, .25f), Narrow: new(-.075f, 0, .55f)),
        new("Mushroom", .12f, Wide: new(.33f, 0, .26f), Narrow: new(.075f, 0, .56f)),
        new("Broccoli", .19f, Wide: new(-.52f, 0, -.14f), Narrow: new(-.21f, 0, .42f)),
        new("Pepper", .15f, Wide: new(.5f, 0, -.12f), Narrow: new(.21f, 0, .44f)),
        new("Carrot", .23f, Wide: new(-.56f, 0, .12f), Narrow: new(-.33f, 0, .24f), Upright: true),
        new("Eggplant", .2f, Wide: new(.56f, 0, .13f), Narrow: new(.33f, 0, .26f), Upright: true),
    ];

    /// <summary>
    /// Same order and length as Actors. Feet carry place and squash from the ground up; Middle
    /// carries the roll, so a vegetable turns about its centre.
    /// </summary>
    private readonly (Transform Feet, Transform Middle)[] bodies;

    public FilmVegetables(SceneObject stage) =>
        bodies = Array.ConvertAll(Actors, actor => actor.Make(stage));

    /// <summary>
    /// The meshes belong to the static actors, so they are made once for all films. Without this
    /// call, Make builds them one after another.
    /// </summary>
    public static void Prepare() => Parallel.ForEach(Actors, actor => _ = actor.Mesh.Value);

    public void Pose(float time, float narrowness)
    {
        for (var i = 0; i < Actors.Length; i++)
        {
            var home = Vector3.Lerp(Actors[i].Wide, Actors[i].Narrow, narrowness);
            // The first test that holds wins, so the limits have to ascend. The tomato, for one,
            // arrives until 2.3, leaps until 2.9, swims until 5.9, flies until 7.2 and then
            // dances.
            var stance =
                time < Splashes[i] - LeapSeconds ? Arriving(i, time, home)
                : time < Splashes[i] ? Leaping(i, time, home)
                : time < Pop ? Swimming(i, time)
                : time < Return(i) ? Flying(i, time, home)
                : Dancing(i, time, home);
            var (feet, middle) = bodies[i];
            // They are hidden while the lid is shut, which also hides the step from the sunken
            // place in Swimming to the higher start of Flying.
            feet.SceneObject.SetActive(time is < LidShuts or >= Pop);
            feet.LocalPosition = stance.Place;
            feet.LocalScale = Squashed(stance.Squash) * stance.Size;
            middle.LocalEulerAngles = new(0, 0, stance.Roll);
        }
    }

    /// <summary>
    /// Even indices stand on the left, and the signs of the X values in Actors have to agree.
    /// </summary>
    private static float Side(int i) => i % 2 == 0 ? -1 : 1;

    private static Stance Arriving(int i, float time, Vector3 home)
    {
        const float hop = .3f;
        // The arrivals are spread by .07 seconds: the first is there at 1.75, the last at 2.1.
        var there = 1.75f + .07f * i;
        // Falls from 1 to 0 during the last three hops, that is .9 seconds.
        var way = 1 - Share(time, there - 3 * hop, there);
        // Once there they bob for joy, lower than they hopped.
        var bob = MathF.Abs(MathF.Sin((time - there) / hop * MathF.PI));
        // In the last .18 seconds before the leap they duck, and the bobbing dies away with it, so
        // that the leap starts from the ground.
        var crouch = Share(time, Splashes[i] - LeapSeconds - .18f, Splashes[i] - LeapSeconds);
        // The bob is 0 exactly at the arrival, so the change from high to low hops makes no jump.
        var height = bob * (time < there ? .07f : .018f) * (1 - crouch);
        return new(
            home + new Vector3(Side(i) * way * (time < there - 3 * hop ? 2 : .7f), height, 0),
            .1f * (.5f - bob) + .3f * crouch,
            Side(i) * 12 * bob * way
        );
    }

    private static Stance Leaping(int i, float time, Vector3 home)
    {
        // The way eases out: halfway through the time it is 1 - .5 * .7, or 65% done. The size
        // shrinks by the cube and is still about .95 then, so most of the shrinking happens close
        // to the pot. The roll is one whole turn.
        var share = Share(time, Splashes[i] - LeapSeconds, Splashes[i]);
        var place =
            Vector3.Lerp(home, PlaceInSoup(i), 1 - (1 - share) * (1 - share * .6f))
            + Vector3.UnitY * .31f * Arc(share, 0, 1);
        return new(
            place,
            -.25f * (1 - share) * (1 - share),
            Side(i) * 360 * share,
            float.Lerp(1, InSoup, share * share * share)
        );
    }

    /// <summary>
    /// The index shifts the phase of bob and roll, so they don't sway in step. Each dips for .25
    /// seconds after its splash, and all sink by .06 just before the lid shuts, to clear its way.
    /// </summary>
    private static Stance Swimming(int i, float time) =>
        new(
            PlaceInSoup(i)
                + Vector3.UnitY
                    * (
                        .004f * MathF.Sin(time * 9 + i)
                        - .07f * Arc(time, Splashes[i], Splashes[i] + .25f)
                        - .06f * Share(time, LidShuts - .2f, LidShuts - .05f)
                    ),
            0,
            12 * MathF.Sin(time * 5 + i),
            InSoup
        );

    /// <summary>
    /// Whole division makes three pairs, in rows at .07, 0 and -.07 from front to back. The middle
    /// row stands wider apart, which makes a ring.
    /// </summary>
    private static Vector3 PlaceInSoup(int i) =>
        new(Side(i) * (i / 2 == 1 ? .085f : .045f), .155f, .07f - i / 2 * .07f);

    private static Stance Flying(int i, float time, Vector3 home)
    {
        // All start at the pop but land in turn, so the flights last from 1.3 to 1.8 seconds, and
        // later pairs fly higher. The full size is back after a fifth of the flight.
        var share = Share(time, Pop, Return(i));
        var place =
            Vector3.Lerp(PlaceInSoup(i), home, 1 - (1 - share) * (1 - share))
            + Vector3.UnitY * (.36f + .05f * (i / 2)) * Arc(share, 0, 1);
        return new(place, 0, -Side(i) * 720 * share, float.Lerp(InSoup, 1, Share(share, 0, .2f)));
    }

    private static Stance Dancing(int i, float time, Vector3 home)
    {
        // Unlike the hop after each return, this jump has the same times for all of them. The last
        // return is at 7.7, so its little hop still runs when the jump begins at 7.9, and the
        // heights add up.
        var cheer = Arc(time, Bow - .3f, Bow + .1f);
        var height = .04f * Arc(time, Return(i) + .04f, Return(i) + .26f) + .05f * cheer;
        // One wobble follows each landing: its own return, and the end of the common jump. The
        // sway below fades in from 0, as the flight ends upright after two whole turns.
        var squash = .3f * Wobble(time, Return(i)) + .25f * Wobble(time, Bow + .1f) - .1f * cheer;
        return new(
            home + Vector3.UnitY * height,
            squash,
            9 * MathF.Sin((time - Bow) * 8) * Share(time, Return(i), Return(i) + .3f)
        );
    }

    /// <param name="Roll">Degrees about its middle.</param>
    private readonly record struct Stance(Vector3 Place, float Squash, float Roll, float Size = 1);

    /// <param name="Wide">Where it stands in a wide window.</param>
    /// <param name="Upright">Its model lies along x, and is stood on its tip.</param>
    private sealed record Actor(
        string Name,
        float Size,
        Vector3 Wide,
        Vector3 Narrow,
        bool Upright = false
    )
    {
        /// <summary>
        /// The Lazy lets Prepare and Make ask from different threads while the mesh is made only
        /// once.
        /// </summary>
        public Lazy<Mesh> Mesh { get; } = new(() => FoodCatalog.Get(Name).MeshOfSize(Size));

        public (Transform Feet, Transform Middle) Make(SceneObject stage)
        {
            var feet = new SceneObject(Name, stage);
            var middle = new SceneObject("Middle", feet);
            var body = new SceneObject("Body", middle);
            var extents = Mesh.Value.Bounds.Extents;
            // The middle is raised by half the standing height, so the feet are at the ground. An
            // upright model lies along x, so its half length counts before the body is turned by
            // 90 degrees.
            middle.Transform.LocalPosition = new(0, Upright ? extents.X : extents.Y, 0);
            body.Transform.LocalEulerAngles = new(0, 0, Upright ? 90 : 0);
            body.Add(new MeshRenderer { SharedMesh = Mesh.Value });
            return (feet.Transform, middle.Transform);
        }
    }
}
