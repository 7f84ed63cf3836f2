/*
 * Plays the blender from the child's side: filling the jar, pressing a power button, and taking
 * the blend out by dragging, by accepting or by leaving. Each test gets its own playthrough, which
 * already stands at the blender in the second step of a wok order, with the sounds being recorded.
 * The tests read the result from the liquid's height and colour, from the processor's counters and
 * from the pieces that reach the trays. Shared steps such as FillJar and Blend come from
 * BlenderSteps.
 */
using Orrin;
using R3;
using Saucepan.Content.FridgeContents;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Particles;
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Foundation.Layering;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Kitchen.Blender;
using Saucepan.Game.Kitchen.OpenKitchen;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Cutting;
using Saucepan.Play.Heat;
using Saucepan.Play.Inventory;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Kitchen;

public sealed class BlenderTests : IDisposable
{
    private static readonly string[] Fruits = ["Strawberry", "Banana", "Watermelon"];

    /// <summary>
    /// xUnit builds the class anew for each test case, so neither the kitchen nor the recorded
    /// sounds pass from one to the next.
    /// </summary>
    private readonly Playthrough play = new();
    private readonly List<string> heard = [];

    /// <summary>
    /// The recording starts last, so the sounds of coming in and walking to the blender are not in
    /// it.
    /// </summary>
    public BlenderTests()
    {
        play.ComeIn();
        play.OrderAndSkipTo("Wok", Step.Step2);
        play.GoTo(CameraTargetTag.Blender);
        play.World.Sounds.Posted += (name, action, _) => heard.Add($"{name} {action}");
    }

    /// <summary>
    /// Looked up at each use, so a reading shows the scene as it is at that moment.
    /// </summary>
    private MeshRenderer Liquid => play.Find("Blender/Machine/Liquid").Get<MeshRenderer>()!;

    private Color LiquidColor => Color.From(Liquid.ValueOf(ShaderValue.MainColor, default));

    /// <summary>In metres.</summary>
    private float Level => Liquid.Enabled ? Liquid.Bounds.Size.Y : 0;

    public void Dispose() => play.Dispose();

    [Fact]
    public void Three_fruits_are_blended_at_each_speed_and_the_blend_is_dragged_out_and_fried()
    {
        // The expected time is 9 seconds divided by the power: 9 / 2 = 4.5 and 9 / 3 = 3. The
        // check below allows a quarter more or less, so 6.75 to 11.25 seconds at power 1.
        foreach (var (power, seconds) in new[] { (1, 9.0), (2, 4.5), (3, 3.0) })
        {
            play.GoTo(CameraTargetTag.Blender);
            play.FillJar(Fruits);
            play.Picture("run-0");
            play.StartMotor(power);
            var (ticks, ran, level) = (0, 0.0, 0f);
            // Runs for at least 130 ticks, a good four seconds at 30 a second, and longer while
            // the motor turns. At power 3 the motor stops after about 90 ticks, so the level is
            // also watched while it settles.
            for (; ticks < 130 || play.Processor().CurrentProcessingSpeed.Value > 0; ticks++)
            {
                // Overwritten as long as the motor turns, so in the end it holds the time of the
                // last turning tick.
                if (play.Processor().CurrentProcessingSpeed.Value > 0)
                    ran = ticks / 30.0;
                if (power == 3 && ticks is 3 or 25 or 50 or 80 or 129)
                    play.Picture($"run-{ticks:000}");
                play.Tick();
                // The liquid has to rise smoothly from 0. With less than .025 a tick, a level of
                // .17 takes at least seven ticks.
                Assert.True(
                    MathF.Abs(Level - level) < .025f,
                    $"The level jumps from {level} to {Level}"
                );
                level = Level;
            }
            play.Child.Wait(1.2);
            Assert.InRange(ran, seconds * .75, seconds * 1.25);
            // Three foods at .06 each give .18.
            Assert.InRange(Level, .17f, .19f);
            Assert.True(
                LiquidColor is { R: > .9f, G: > .35f and < .55f, B: > .35f and < .55f, A: 1 },
                $"{LiquidColor}"
            );
            Assert.Contains($"blender/motor/{power} Play", heard);
            Assert.Contains($"blender/motor/{power} Stop", heard);
            // The last blend stays in the jar, for the dragging below.
            if (power == 3)
                break;
            // Left in the jar, it goes into the first empty tray.
            play.Accept();
            Assert.Equal(10, play.Tray(1).SerializedItems.Count);
            // Accepting must empty the jar completely, or the next round would start with a level
            // above 0 and with old food in the mixture.
            Assert.Equal((0, 0), (play.Processor().Absorber.Items.Count, Level));
        }

        play.Child.Hold("Blender/Blend");
        play.Child.Carry(new Vector2(330, 470));
        play.Picture("heap");
        // While the finger holds the blend, the liquid in the jar is fully transparent. Let go
        // away from a tray, the blend has to return.
        Assert.Equal(0, LiquidColor.A);
        play.Child.LetGo();
        AssertBackInJar();

        // A tray that holds other food refuses the blend and keeps its own.
        play.FillTray(5, "Beef");
        play.DragBlendToTray(5);
        AssertBackInJar();
        Assert.Equal("Beef", play.Tray(5).ItemTemplate.Value?.Name);

        play.DragBlendToTray(4);
        play.Child.Wait(1);
        play.Picture("in-tray");
        Assert.Equal(
            (10, 0, 0),
            (play.Tray(4).SerializedItems.Count, play.Processor().Absorber.Items.Count, Level)
        );

        play.GoTo(CameraTargetTag.Stove);
        play.EmptyTray(4);
        play.TurnKnobTo(3);
        play.Child.Wait(4);
        play.Picture("fried");
        var pieces = play.OutOfTray(4);
        // All ten pieces must have landed in the pan; for the browning below, one well fried piece
        // is enough.
        Assert.Equal(10, pieces.Intersect(play.Vessel(AbsorbType.Pan).Items).Count());
        Assert.Contains(pieces, piece => piece.Heat().FriedPercent.Value > .2f);
        Assert.All(
            pieces,
            piece =>
            {
                // Every piece stands for the whole mixture, with the foods in the order in which
                // they went into the jar.
                Assert.Equal(
                    [FoodType.Strawberry, FoodType.Banana, FoodType.Watermelon],
                    piece.Get<FoodTypeCollectionComponent>()!.FoodTypes
                );
                // The colour that is drawn must be the one the piece carries as its blend colour.
                Assert.Equal(
                    piece.Get<ColorComponent>()!.BlenderColor.Value,
                    Color.From(piece.Get<MeshRenderer>()!.ValueOf(ShaderValue.Color, default))
                );
            }
        );

        // The blend flies back for a moment, so the level is read after 1.5 seconds. A piece that
        // can still be found would be a leftover of the drag.
        void AssertBackInJar()
        {
            play.Child.Wait(1.5);
            Assert.InRange(Level, .17f, .19f);
            Assert.Null(play.Child.TryFind("Piece"));
        }
    }

    /// <summary>
    /// Goes through the refusals one by one: an empty jar, a food still held by the other finger,
    /// and a food that has only just arrived. Half a second later the same press works.
    /// </summary>
    [Fact]
    public void A_press_counts_only_when_all_food_has_lain_in_the_jar_for_a_moment()
    {
        var blender = play.Find("JuiceBar/Blender");
        AssertRefused();
        play.FillJar(["Kiwi"]);
        Assert.True(IsOpen());
        play.FillTray(2, "Mango");
        play.OpenTrays();
        play.Child.SecondFinger.Hold("Tray2");
        AssertRefused();
        play.Child.SecondFinger.LetGo();
        // Stops as soon as the jar counts the mango, so the next press comes too early on purpose.
        play.Child.WaitUntil(() => play.Processor().Absorber.Count == 2, "the mango");
        AssertRefused();
        play.Child.Wait(.5);

        play.StartMotor(3);
        play.Child.Wait(.5);
        // The place is worked out once and tapped twice, during the run and after it. It need not
        // be on top, since other things may cover the lid's area.
        var lid = play.Child.PlaceOf("Lid/LidArea", mustBeOnTop: false);
        play.Child.Tap(lid);
        // During the run a tap must not open the lid; the same tap works a second after the end.
        Assert.False(IsOpen());
        play.WaitForMotor();
        play.Child.Wait(1);
        play.Child.Tap(lid);
        Assert.True(IsOpen());

        // A second run adds to the first. Food that is only dropped in goes home as it is.
        play.FillJar(["Orange"]);
        play.Blend();
        // Kiwi and mango count 2 from the first run, and the orange makes it 3.
        Assert.Equal(3, play.Processor().ProcessedAmount.Value);
        play.FillJar(["Egg"]);
        play.Accept();
        // The unblended egg returns to tray 1, and the blend takes the next tray.
        Assert.Equal(
            ("Egg", "Piece"),
            (play.Tray(1).ItemTemplate.Value?.Name, play.Tray(2).ItemTemplate.Value?.Name)
        );

        bool IsOpen() => blender.Get<Animator>()!.GetBool(AnimatorParameters.IsOpen);

        // Taps the button directly, because StartMotor would fail when the motor stays still.
        void AssertRefused()
        {
            play.Child.Tap("Blender/Power3");
            Assert.Equal(0, blender.Get<BlenderComponent>()!.Power.Value);
        }
    }

    /// <summary>
    /// The second finger lets go of the way out first, so the press on the button ends when leaving
    /// has already been asked for. The kiwi must be back in its tray, and the next visit must blend
    /// as usual.
    /// </summary>
    [Fact]
    public void Pressing_while_another_finger_leaves_neither_loses_the_food_nor_jams_the_blender()
    {
        play.FillJar(["Kiwi"]);
        play.Child.SecondFinger.Hold("BackToOverview");
        play.Child.Hold("Blender/Power3");
        play.Child.SecondFinger.LetGo();
        play.Child.LetGo();
        play.WaitAt(CameraTargetTag.Overview);
        Assert.Equal("Kiwi", play.Tray(1).ItemTemplate.Value?.Name);

        play.GoTo(CameraTargetTag.Blender);
        play.TapTray(1);
        play.Blend();
        // Counts the second visit alone: nothing is left over from the interrupted one.
        Assert.Equal(1, play.Processor().ProcessedAmount.Value);
    }

    /// <summary>
    /// The number of pieces depends on the device: 8 on a medium one and 5 on a low one, while the
    /// other tests here get 10. Each round drags into a tray of its own, since a filled tray would
    /// refuse the second blend.
    /// </summary>
    [Fact]
    public void Pieces_keep_the_browning_and_weak_devices_get_fewer()
    {
        foreach (
            var (device, tray, count) in new[]
            {
                (DevicePerformance.Medium, 2, 8),
                (DevicePerformance.Low, 3, 5),
            }
        )
        {
            play.Resolve<QualitySettingsSystem>().Performance.Value = device;
            var steak = play.MakePieces("Beef", 1);
            // Two different values, so the check below can tell that the pieces take their
            // browning from the frying and not from the cooking.
            steak[0].Heat().FriedPercent.Value = .8f;
            steak[0].Heat().CookedPercent.Value = .4f;
            play.PutIntoTray(1, "Beef", steak);
            play.TapTray(1);
            play.Blend();
            play.Child.Wait(1);
            play.Picture("cooked");
            play.DragBlendToTray(tray);

            Assert.Equal(count, play.Tray(tray).SerializedItems.Count);
            Assert.All(
                play.Tray(tray).ItemEntities,
                piece =>
                    Assert.Equal(
                        .8f,
                        piece!.Require<MeshRenderer>().ValueOf(ShaderValue.Browning, default).X
                    )
            );
        }
    }

    /// <summary>
    /// Blending changes how a food moves, looks and is layered. When it lies in the cache, all of
    /// this must be undone, or the next user of the object would get a shrunken or clipped apple.
    /// </summary>
    [Fact]
    public void Blended_food_that_goes_to_the_cache_is_ordinary_food_again()
    {
        play.FillJar(["Apple"]);
        // Taken before the run, to have the very object that was blended.
        var apple = play.OutOfTray(1)[0];
        play.Blend();
        play.FillTray(1, "Kiwi");

        Assert.Contains(apple, play.Resolve<CachedIngredientsSystem>().Ingredients);
        // In order: moved by physics again, on the plain food layer, not clipped, and at full
        // size. The scale is rounded to three decimals to forgive small errors of calculation.
        Assert.Equal(
            (false, LayerUtilities.FoodLayer, 0, 1),
            (
                apple.Get<Body>()!.IsKinematic,
                apple.Layer,
                apple.Get<MeshRenderer>()!.ValueOf(ShaderValue.Clip, default).X,
                MathF.Round(apple.Transform.LocalScale.X, 3)
            )
        );
    }

    /// <summary>
    /// The hint shares the jar and the liquid with the real game. So it must clean up when it ends
    /// by itself, when the child comes in the middle of it, and when it is started while the child
    /// is already there.
    /// </summary>
    [Fact]
    public void The_hint_blends_toys_but_never_real_food_and_leaves_nothing_behind()
    {
        var hint = play.Find("BlenderHint").Get<Animator>()!;
        play.GoTo(CameraTargetTag.Overview);
        hint.Play(OpenKitchenHintStates.Enabling);
        for (var step = 0; step < 4; step++)
        {
            play.Child.Wait(.9);
            play.Picture($"hint-{step}");
        }
        // Read after 4 x .9 = 3.6 seconds, when the toys are blended; 1.3 seconds later everything
        // must be gone.
        Assert.InRange(Level, .12f, .24f);
        play.Child.Wait(1.3);
        Assert.Equal((0, Color.Clear, null), (Level, LiquidColor, play.Child.TryFind("ToyLemon")));

        // The child comes in the middle of it.
        play.Child.Wait(.2);
        hint.Enabled = true;
        hint.Play(OpenKitchenHintStates.Enabling);
        play.Child.Wait(2.5);
        play.GoTo(CameraTargetTag.Blender);
        play.FillJar(["Kiwi"]);
        play.Blend();
        // The exact colour of a lone kiwi: any rest of the toys' mixture would shift it.
        Assert.Equal(Color.Hex("8CC83C"), LiquidColor);

        // The child is at the blender now, so the hint must bring no toys.
        hint.Play(OpenKitchenHintStates.Enabling);
        play.Child.Wait(1);
        Assert.Null(play.Child.TryFind("ToyLemon"));
    }

    [Fact]
    public void Overflows_splash_once_a_second_and_the_blender_dresses_up_for_a_smoothie()
    {
        var events = play.Resolve<IEventSystem>();
        // The events come .6 seconds apart, so the second falls within the second that the first
        // one blocks. One set of three sounds is expected, not two.
        for (var i = 0; i < 2; i++)
        {
            events.Publish(new BlenderOverflowEvent());
            play.Child.Wait(.6);
        }
        Assert.Equal(
            ["blender/splash/out Play", "blender/splash/wet Play", "blender/splash/impact Play"],
            heard.Where(name => name.Contains("splash"))
        );

        // Ends the wok order before the smoothie is ordered.
        play.SkipTo(Step.None);
        play.OrderAndSkipTo("Smoothie", Step.Step2);
        // The order alone changes nothing; dress and motor sounds both come with the third step.
        Assert.Equal((false, false), (IsDressed(), HasMotorSounds()));
        play.SkipTo(Step.Step3);
        Assert.Equal((true, true), (IsDressed(), HasMotorSounds()));
        // Sends the camera straight to the blender's viewpoint, without the child walking there.
        play.Resolve<CameraEntities>().Rig!.CameraTarget.Value = play.Find("Viewpoints/Blender")
            .Get<CameraTarget>();
        play.WaitAtRest();
        play.Picture("smoothie-dress");

        // Half the full size is the limit, so the check does not depend on the exact final scale.
        bool IsDressed() => play.Find("SmoothieDress").Transform.LocalScale.X > .5f;

        bool HasMotorSounds() => play.Child.TryFind("BlenderAudio/Motors") != null;
    }

    /// <summary>
    /// Follows two cut foods through the trays, the jar and the dish. What is served must still
    /// name both foods, though neither can be told from the look of a piece.
    /// </summary>
    [Fact]
    public void Shreds_and_slices_are_blended_and_served_as_what_they_were()
    {
        foreach (
            var (tray, food, knife) in new[]
            {
                (1, "Carrot", KnifeType.Grater),
                (2, "Cucumber", KnifeType.Slicer),
            }
        )
        {
            play.GoTo(CameraTargetTag.Slice);
            play.PutOnBoard(food, tray);
            play.TakeKnife(knife);
            play.TapToTheEnd(tray: tray);
        }
        play.GoTo(CameraTargetTag.Blender);
        play.TapTray(1);
        play.TapTray(2);
        play.Picture("shreds");
        play.Blend();
        play.Accept();

        play.SkipTo(Step.Step3, Stage.Stage2);
        play.EmptyTray(1);
        play.SkipTo(Step.Step4);
        play.Child.Wait(1);
        play.Picture("served");
        // Food without a collection of types gives null here, and OfType drops it. That leaves the
        // blended pieces among whatever else lies on the dish.
        var served = play.Dish()
            .Ingredients.Select(food => food.Get<FoodTypeCollectionComponent>())
            .OfType<FoodTypeCollectionComponent>()
            .ToArray();
        Assert.Equal(10, served.Length);
        // A piece may list a food more than once, so repeats are dropped before comparing. The
        // order is that of tapping the trays.
        Assert.All(
            served,
            piece => Assert.Equal([FoodType.Carrot, FoodType.Cucumber], piece.FoodTypes.Distinct())
        );
    }

    /// <summary>
    /// Blends the whole stock in groups of four, once with single foods and once with eight pieces
    /// of each. The last group may be smaller, so the expected amount is its own length.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(8)]
    public void Every_fridge_food_blends_and_the_child_can_leave(int pieces)
    {
        foreach (var foods in FridgeStock.Foods.Chunk(4))
        {
            play.FillJar(foods, pieces);
            play.Picture($"full-{pieces}-{foods[0]}");
            play.Blend();
            // Counts foods, not pieces: four foods give 4, whether one or eight pieces of each
            // were put in.
            Assert.Equal(foods.Length, play.Processor().ProcessedAmount.Value);
            // Going to the blender again clears the jar for the next group, and the blend must
            // then be in tray 1.
            play.GoTo(CameraTargetTag.Blender);
            Assert.Equal(10, play.Tray(1).SerializedItems.Count);
        }
    }

    [Fact]
    public void Mixtures_take_the_colours_of_their_foods()
    {
        (string[] Foods, string Color)[] mixtures =
        [
            (["Strawberry", "Banana"], "FA9289"),
            (["Watermelon"], "F53E4E"),
            (["Kiwi", "Cucumber", "Lemon"], "C8DC70"),
            (["Orange", "Mango", "Carrot"], "FFA020"),
            (["Pitaya", "Eggplant"], "F49CB3"),
        ];
        foreach (var (foods, color) in mixtures)
        {
            play.FillJar(foods);
            play.Blend();
            play.Child.Wait(1.5);
            play.Picture($"mixture-{foods[0]}");
            // The distance runs over red, green, blue and alpha together, each from 0 to 1. So .15
            // may be one channel's error or several smaller ones.
            Assert.True(
                Vector4.Distance(LiquidColor, Color.Hex(color)) < .15f,
                $"{foods[0]}: {LiquidColor}"
            );
            // The juicer makes its juice of them.
            var pieces = play.Find("ChoppedPieces")
                .Children.Select(piece => (Vector4)piece.Get<ColorComponent>()!.BlenderColor.Value)
                .ToArray();
            // The pieces may differ in colour; their average has to match the mixture just as the
            // liquid does.
            var juice = pieces.Aggregate(Vector4.Add) / pieces.Length;
            Assert.True(
                Vector4.Distance(juice, Color.Hex(color)) < .15f,
                $"The pieces of {foods[0]}: {juice}"
            );
            // Each food adds .06: two foods stand at .12, three at .18.
            Assert.Equal(.06f * foods.Length, Level, .005f);
            play.GoTo(CameraTargetTag.Blender);
        }
    }

    /// <summary>
    /// Measures the blender under load: no bytes may be allocated while it runs, and the time for a
    /// picture is compared with the same view at rest.
    /// </summary>
    [Fact]
    [Figure("blender-tick", "run", Measure.MedianTick, atMost: 1.5)]
    [Figure("blender-tick-bytes", "run", Measure.Bytes, atMost: 0)]
    [Figure(
        "blender-frame-1280x800",
        "run",
        Measure.MedianPicture,
        atMost: 33,
        Baseline = "rest",
        IsPercent = true
    )]
    public void Twenty_four_pieces_whirl()
    {
        play.FillJar(Fruits, 8);
        // Measured with the jar full but the motor still, so the comparison shows what the
        // whirling costs and not what the food costs.
        play.Stretch("rest", () => play.Child.Wait(1));
        // The slowest speed runs for about 9 seconds, so the 4 seconds of waiting and the 2
        // measured ones both fall within the run.
        play.StartMotor(1);
        play.Child.Wait(4);
        play.Stretch("run", () => play.Child.Wait(2));
        play.Picture("pieces");
        // Three fruits of eight pieces each. All must still be active, or the figures would be
        // those of a lighter scene.
        Assert.Equal(24, play.Processor().Absorber.Items.Count(piece => piece.ActiveSelf));
        Assert.True(play.Find("Particles/Bits").Get<ParticleSystem>()!.ParticleCount > 0);
    }
}
