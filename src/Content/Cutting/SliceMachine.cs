/*
 * Builds the slicing toy and all that it plays. Build makes the modelled machine, an invisible
 * mouth that takes food, one hidden flight object per slice and one for the sinking food, then a
 * second object with the systems that cut the food and drive the display. MakeMovements turns two
 * switches, IsOn and Add, into the states Resting, Eager and Rattling. Clips reach the pieces and
 * flights by name, so the names in Model, in Build and in the clips have to agree. The timing
 * constants are shared by the Rattling clip and the display system.
 */
using Orrin.Scene;
using Saucepan.Content.Models;
using Saucepan.Content.Models.Kit;
using Saucepan.Content.Stations;
using Saucepan.Content.Touches;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Scenes;
using Saucepan.Game.Cutting.Slices;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Fingers;
using Saucepan.Game.Presentation.Viewpoints;

namespace Saucepan.Content.Cutting;

/// <summary>The toy beside the board that slices what is dropped into its funnel. Its chute points to the left.</summary>
internal static class SliceMachine
{
    /// <summary>
    /// Taken from the cutting system, so that there is one flight for each slice it makes.
    /// </summary>
    private const int SliceCount = AutoCutFoodSystem.SliceCount;
    /// <summary>
    /// Has to outlast the last flight. Slice i lands at .3 + .18 * i + .6 seconds: index 4 lands at
    /// 1.62 and still fits, index 5 would land at 1.8.
    /// </summary>
    private const float RattleSeconds = 1.7f;

    /// <summary>Seconds that food takes to sink into the funnel. Its slices come out after half of it.</summary>
    private const float SinkSeconds = .6f;

    /// <summary>
    /// From the chute to the landing. Build also counts it into FirstArrival, so the clip and the
    /// display system stay in step.
    /// </summary>
    private const float FlightSeconds = .6f;

    /// <summary>
    /// Names both the object that Build adds and the track in the clips; the two find each other by
    /// it.
    /// </summary>
    private const string Sinking = "Sinking";

    /// <summary>Where fingers hold food from the board. Over the funnel it would be out of the picture.</summary>
    private static readonly Vector3 BeforeFunnel = new(0, .2f, .1f);

    /// <summary>What food bumps into, around its foot.</summary>
    public static readonly Bounds Box = new(new(0, .06f, 0), new(.06f, .06f, .05f));

    /// <summary>
    /// Funnel and crank hang on the housing, so they squash and shake with it and their own tracks
    /// come on top of that.
    /// </summary>
    private static readonly Prop Model = new("SliceMachine")
    {
        Pieces =
        [
            new("Housing", Housing)
            {
                Pieces =
                [
                    new("Funnel", Funnel) { At = new(0, .076f, 0) },
                    new("Crank", Crank) { At = new(.058f, .046f, 0) },
                ],
            },
        ],
    };

    /// <summary>
    /// One controller serves every machine that is built; nothing in it belongs to a single scene.
    /// </summary>
    private static readonly AnimatorController Movements = MakeMovements();

    public static void Prepare() => Model.Prepare();

    public static void Build(Scene scene, Vector3 place, Collider drawingSurface)
    {
        var machine = Model.Make();
        machine.Transform.Position = place;
        // On this layer a tray lets its food go at once, while the finger is still there.
        var mouth = new SceneObject("Mouth", machine) { Layer = LayerUtilities.InputAnchorLayer };
        // The centre takes BeforeFunnel off again. The mouth's origin sits at (0, .2, .1), where
        // food is held, while the box stays round the machine at (0, .075, 0) and reaches from the
        // ground to .15.
        mouth.Add(
            new BoxCollider
            {
                IsTrigger = true,
                Center = new Vector3(0, .075f, 0) - BeforeFunnel,
                Size = new(.17f, .15f, .12f),
            }
        );
        mouth.Transform.LocalPosition = BeforeFunnel;
        mouth.Add(new Body { IsKinematic = true });
        mouth.Add(new OpeningComponent { HalfSize = new(.085f, .09f) });
        TouchAreas.ActivateInView(mouth, CameraTargetTag.Slice);
        mouth.Add<EntityBehaviour>();
        // Index i has to be the flight that the clip calls Flight{i}, so the array is in the order
        // in which slices leave the chute.
        MeshRenderer[] slices =
        [
            .. Enumerable.Range(0, SliceCount).Select(i => AddFlight(machine, $"Flight{i}")),
        ];
        var animator = machine.Add(new Animator { Controller = Movements });
        machine.Add<SliceMachineComponent>();
        // Find relies on the piece's name in Model. Renaming the housing means changing it here
        // and in the clips too.
        machine.Add(new DrawnTouchAnswer { Look = machine.Find("Housing")!.Transform });
        machine.Add(new OutOfThePicture(CameraTargetTag.Stove));
        machine.Add<EntityBehaviour>();
        scene.Add(machine);

        var systems = new SceneObject("SliceMachineSystems");
        systems.Add(new AutoCutFoodSystem { DrawingSurface = drawingSurface });
        // FirstArrival is .6 / 2 + .6 = .9 seconds, counted from the start of Rattling: the first
        // slice leaves when the food is half sunk, and then flies.
        systems.Add(
            new SliceMachineDisplaySystem
            {
                Machine = animator,
                Slices = slices,
                Food = AddFlight(machine, Sinking),
                FirstArrival = SinkSeconds / 2 + FlightSeconds,
            }
        );
        scene.Add(systems);
    }

    /// <summary>Something that the animation moves, with a look of its own.</summary>
    private static MeshRenderer AddFlight(SceneObject machine, string name)
    {
        // Two objects deep: the clips write the pose of the outer one, which leaves the pose of
        // "Look" free for whatever food is shown there.
        var flight = new SceneObject(name, machine);
        return new SceneObject("Look", flight).Add(
            new MeshRenderer { SharedMaterial = Surfaces.Of(machine.World, Surface.Clay) }
        );
    }

    private static Part Housing()
    {
        var foot = Part.Egg(.014f, .01f, .014f, 12).Painted(Palette.Cream);
        var eye = Part.Join(
            Part.Egg(.0062f, .0078f, .004f).Painted(new Paint(Palette.Dark, .7f)),
            Part.Egg(.002f, .002f, .002f, 8).Painted(Palette.White).At(.0018f, .003f, .003f)
        );
        var cheek = Part.Egg(.008f, .005f, .002f).Painted("FFB9A8");
        // The right half of feet and face. The left one is its mirror image, so a change here
        // shows on both sides.
        var side = Part.Join(
            foot.At(.036f, .007f, .028f),
            foot.At(.036f, .007f, -.028f),
            eye.At(.02f, .053f, .046f),
            cheek.At(.031f, .038f, .0465f)
        );
        // Each point is a place and a thickness. The middle lies .006 lower than the ends, which
        // bends the mouth upwards.
        var smile = Part.Tube(
            8,
            new(-.009f, .042f, .047f, .0017f),
            new(0, .036f, .047f, .002f),
            new(.009f, .042f, .047f, .0017f)
        );
        // Modelled flat round its own middle, a floor with two rims. It is turned before it is
        // moved, so it tilts in place and its left end points down.
        var chute = Part.Join(
            Part.Box(.045f, .006f, .062f, .003f),
            Part.Box(.045f, .014f, .006f, .003f).At(0, .004f, .03f),
            Part.Box(.045f, .014f, .006f, .003f).At(0, .004f, -.03f)
        );
        return Part.Join(
            Part.Box(.118f, .076f, .094f, .026f, steps: 4)
                .Painted(new Paint(Palette.Coral, .45f))
                .At(0, .045f, 0),
            side,
            side.Mirrored(),
            smile.Painted(Palette.Dark),
            chute.Painted(new Paint(Palette.Cream, .4f)).TurnZ(16).At(-.07f, .026f, 0),
            Part.Egg(.006f, .014f, .028f).Painted(Palette.Pan).At(-.055f, .043f, 0)
        );
    }

    /// <summary>
    /// The outline runs up the outside, over the rim and down the inside to a closed floor at .018.
    /// Paint goes by the distance from the axis: a point at .017 belongs to the dark hole, one at
    /// .019 is yellow already.
    /// </summary>
    private static Part Funnel() =>
        Part.Lathe(
                .003f,
                32,
                new(.024f, 0),
                new(.024f, .014f),
                new(.052f, .04f),
                new(.053f, .048f),
                new(.045f, .048f),
                new(.019f, .022f),
                new(.017f, .018f),
                new(0, .018f)
            )
            .Painted(p =>
                new Vector2(p.X, p.Z).Length() < .0185f
                    ? Palette.Pan
                    : new Paint(Palette.Yellow, .45f)
            );

    /// <summary>It turns round x.</summary>
    private static Part Crank() =>
        Part.Join(
            Part.Egg(.008f, .015f, .015f).Painted(Palette.Cream),
            Part.Tube(
                    10,
                    new(0, 0, 0, .0045f),
                    new(.013f, .002f, .002f, .0045f),
                    new(.016f, .02f, .018f, .0045f),
                    new(.028f, .022f, .02f, .0045f)
                )
                .Painted(new Paint(Palette.Steel, .6f)),
            Part.Egg(.014f, .0115f, .0115f)
                .Painted(new Paint(Palette.Teal, .45f))
                .At(.034f, .022f, .02f)
        );

    /// <summary>
    /// Add cuts to Rattling without a blend, because a blend would mix the hidden food with the
    /// full-sized food of the first key. Rattling looks at neither switch and ends in Resting, from
    /// where IsOn leads to Eager again.
    /// </summary>
    private static AnimatorController MakeMovements()
    {
        var machine = new AnimatorController("Slice machine");
        var (isOn, add) = (machine.Bool("IsOn"), machine.Bool("Add"));
        var layer = machine.Layer("Base Layer");
        var resting = layer.State(
            "Resting",
            WithoutSlices(new Clip("Resting", 1))
                .Scale("Housing", (0, 1, 1, 1))
                .Turn("Housing", (0, 0, 0, 0))
                .Scale("Funnel", (0, 1, 1, 1))
                .Turn("Crank", (0, 0, 0, 0))
        );
        // First and last keys are the same, so the loop has no jump. The funnel is as wide as in
        // the first key of Rattling, which makes the cut from here smooth.
        var eager = layer.State(
            "Eager",
            WithoutSlices(new Clip("Eager", .5f, loops: true))
                .Scale(
                    "Housing",
                    (0, 1.1f, 1.06f, 1.1f),
                    (.25f, 1.05f, 1.16f, 1.05f),
                    (.5f, 1.1f, 1.06f, 1.1f)
                )
                .Scale("Funnel", (0, 1.25f, 1, 1.25f))
                .Turn("Crank", (0, -25, 0, 0), (.25f, 25, 0, 0), (.5f, -25, 0, 0))
        );
        var rattling = layer.State("Rattling", Rattle());
        foreach (var state in (State[])[resting, eager])
            state.To(rattling, add.IsOn).Blending(0);
        resting.To(eager, isOn.IsOn).Blending(.12f);
        eager.To(resting, isOn.IsOff).Blending(.15f);
        rattling.To(resting).Blending(0);
        return machine;
    }

    /// <summary>
    /// Scale 0 hides the food and the slices while their renderers stay on. Both waiting clips need
    /// these tracks, or something could be left hanging in the air. It changes the clip it is given
    /// and returns it for chaining.
    /// </summary>
    private static Clip WithoutSlices(Clip clip)
    {
        clip.Scale(Sinking, (0, 0, 0, 0));
        for (var i = 0; i < SliceCount; i++)
            clip.Scale($"Flight{i}", (0, 0, 0, 0));
        return clip;
    }

    /// <summary>It gulps, shakes while the crank goes round, and throws one slice after the other towards the trays.</summary>
    private static Clip Rattle()
    {
        // Keep it a multiple of four: the crank turns 90 degrees per shake, and 16 * 90 is four
        // whole turns, so it ends as it stands in Resting.
        const int shakes = 16;
        // One more time than there are shakes, so that both 0 and the clip's very end get a key.
        var times = Enumerable
            .Range(0, shakes + 1)
            .Select(i => RattleSeconds * i / shakes)
            .ToArray();
        // The housing tilts to 5 degrees at odd keys and to -5 at even ones, but stands at 0 at
        // the first and the last. With its scale back at 1 too, the cut to Resting can't be seen.
        var clip = new Clip("Rattling", RattleSeconds)
            .Scale(
                "Housing",
                (0, 1.1f, 1.1f, 1.1f),
                (.1f, 1.2f, .88f, 1.2f),
                (.25f, 1, 1.08f, 1),
                (RattleSeconds, 1, 1, 1)
            )
            .Scale("Funnel", (0, 1.25f, 1, 1.25f), (.12f, .85f, 1, .85f), (.3f, 1, 1, 1))
            .Turn(
                "Housing",
                [.. times.Select((at, i) => (at, 0f, 0f, i % shakes == 0 ? 0 : i % 2 * 10 - 5f))]
            )
            .Turn("Crank", [.. times.Select((at, i) => (at, i * 90f, 0f, 0f))]);
        // From just over the funnel's rim, at .076 + .048 = .124, down to its floor. This object
        // hangs on the machine and not on the housing, so the shaking doesn't carry it along.
        clip.Move(Sinking, (0, 0, .13f, 0), (SinkSeconds, 0, .09f, 0))
            .Scale(
                Sinking,
                (0, 1, 1, 1),
                (SinkSeconds / 2, .6f, .75f, .6f),
                (SinkSeconds, 0, 0, 0)
            );
        for (var i = 0; i < SliceCount; i++)
        {
            // Starts at .3, .48, .66 and so on. A flight takes longer than the .18 between two
            // starts, so several slices are in the air at once.
            var (slice, start) = ($"Flight{i}", SinkSeconds / 2 + i * .18f);
            // Out of the dark opening above the chute, up in a small arc, then far to the left and
            // a little forwards. A slice grows within .08 seconds and shrinks over the last .12,
            // so it has vanished when it lands.
            clip.Move(
                    slice,
                    (start, -.05f, .04f, 0),
                    (start + .22f, -.2f, .075f, .03f),
                    (start + FlightSeconds, -.52f, .04f, .13f)
                )
                .Turn(slice, (start, 0, 0, 15), (start + FlightSeconds, 35, 120, 0))
                .Scale(
                    slice,
                    (start, 0, 0, 0),
                    (start + .08f, 1, 1, 1),
                    (start + .48f, 1, 1, 1),
                    (start + FlightSeconds, 0, 0, 0)
                );
        }
        return clip;
    }
}
