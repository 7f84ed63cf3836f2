/*
 * Cooks at the stove with its pan, pot, steamer and fryers, and checks paint, shares, sounds,
 * handles and cost. Nothing is shared between the tests: each opens its own game, and most go to
 * the stove with GoToStove. From there they choose cookware, fill and empty trays, turn the knob
 * and let time pass. A change of cookware sends the food home to its tray, so the order of these
 * steps matters. One test uses a sample scene instead of the kitchen.
 */
using Orrin;
using R3;
using Saucepan.Content.FridgeContents;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Heat;
using Saucepan.Game.Heat.Stove;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Interaction.Food;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;

namespace Saucepan.Play.Heat;

public sealed class StoveTests
{
    [Fact]
    public void A_steak_is_fried_turned_and_burnt_and_keeps_its_look_on_the_way_to_the_board()
    {
        using var play = new Playthrough();
        var sounds = new HeardSounds(play, "stove");
        play.GoToStove();
        play.FillTray(1, "Beef");
        play.TapTray(1);
        var steak = play.OutOfTray(1)[0];
        play.Child.Wait(1.2);
        play.Picture("hint");
        // The hint shows while food lies in a cold pan, and must be gone once the knob is turned.
        Assert.True(play.Find("KnobHint/Finger").Transform.LocalScale.X > .5f);
        Assert.Equal(0, steak.Heat().CookedPercent.Value);

        play.TurnKnobTo(2);
        Assert.True(play.Find("KnobHint/Finger").Transform.LocalScale.X < .01f);
        Assert.Equal(1.5f, play.World.Sounds.GetParameter("stove/Fry", "stoveAudio"));
        Fry(9);
        Assert.InRange(steak.PaintAt(top: false).G, .95f, 1);
        Assert.InRange(steak.PaintAt(top: false).B, 0, .15f);
        // Only the lower side has browned so far; the upper one may have taken some colour, but
        // not more than .7.
        Assert.InRange(steak.PaintAt(top: true).G, 0, .7f);

        play.Child.Tap(play.Child.PlaceOf(steak, mustBeOnTop: false));
        play.Child.Wait(1);
        // After the turn, the highest vertex is one that lay on the pan's floor, so its green is
        // already near 1.
        Assert.InRange(steak.PaintAt(top: true).G, .95f, 1);
        Fry(6);
        Assert.InRange(steak.Heat().FriedPercent.Value, .9f, 1);
        Fry(18);
        Assert.InRange(steak.Heat().BurntPercent.Value, .5f, 1);

        play.TurnKnobTo(3);
        play.Child.Tap("Pan/Grip");
        play.Child.Wait(.3);
        // Taken before Accept, to be compared with the same steak on the board.
        var look = LookOf(steak);
        // Right after a toss, and with the flame on.
        play.Accept();
        play.Child.Wait(1.5);
        // Accept also puts out the flame, silences the loops and takes the pan away.
        Assert.Equal(0, play.Stove().Level);
        Assert.Empty(sounds.Loops);
        Assert.Null(play.Child.TryFind("FryingPan"));
        play.GoTo(CameraTargetTag.Slice);
        play.TapTray(1);
        play.Picture("board");
        // Fetched anew, since the steak has been home in its tray in between.
        steak = play.OutOfTray(1)[0];
        // It burnt a little more before it left the pan.
        Assert.All(
            look.Zip(LookOf(steak)),
            pair => Assert.InRange(pair.Second - pair.First, -.001f, .06f)
        );
        // A toss changes the scale of gravity, and the steak left the pan soon after one, so it
        // must be back at 1.
        Assert.Equal(1, steak.Get<GravityScaleComponent>()!.Scale.Value);
        // A fresh steak must still be dull. This would fail if the look of the burnt one had
        // spread to others.
        Assert.Equal(
            0,
            play.MakePieces("Beef", 1)[0]
                .Get<MeshRenderer>()!
                .ValueOf(ShaderValue.Smoothness, default)
                .X
        );

        // Goes in steps of three seconds with a picture after each, so Fry(9) takes three. A
        // number that isn't a multiple of 3 is rounded up.
        void Fry(int seconds)
        {
            for (var i = 0; i < seconds; i += 3)
            {
                play.Child.Wait(3);
                play.Picture($"steak-{play.World.Clock.Frame / 30:000}");
            }
        }
    }

    [Fact]
    public void The_pot_boils_and_steams_and_the_fryer_fries_only_what_is_lowered_into_it()
    {
        using var play = new Playthrough();
        var sounds = new HeardSounds(play, "stove");
        play.GoToStove();

        var potato = Cook(HeatType.Boil, 1, "Potato")[0];
        // The flame is still off here, hence the cold sound. The dumpling further down falls into
        // hot cookware and makes the other one.
        Assert.Contains("stove/dropCold/Boil", sounds.All);
        play.TurnKnobTo(1);
        play.Child.Wait(2);
        // Two seconds at the lowest level don't cook the potato at all, so the knob has to go up.
        Assert.Equal(0, potato.Heat().BoiledPercent.Value);
        play.TurnKnobTo(3);
        play.Child.Wait(4);
        play.Picture("boil");
        play.Child.WaitUntil(() => potato.Heat().BoiledPercent.Value == 1, "the potato", 5);
        // Boiling raises its share but paints nothing.
        Assert.Equal(0, potato.PaintAt(top: false).G);

        var dumpling = Cook(HeatType.Steam, 2, "Dumpling")[0];
        // The change to the steamer has sent the potato home.
        Assert.Empty(play.OutOfTray(1));
        // Ordinal order puts capitals before small letters and the slash before both, so
        // "stove/Steam" comes first and "stoveAudio" last.
        Assert.Equal(["stove/Steam", "stove/burning", "stoveAudio"], sounds.Loops);
        Assert.Contains("stove/dropHot/Steam", sounds.All);
        play.Picture("steam-open");
        play.Child.Tap("Steamer/Lid");
        play.Child.Wait(2);
        Assert.False(play.Find("Steamer/Lid").Get<LidComponent>()!.IsOpen.Value);
        play.Picture("steam-closed");
        play.Child.WaitUntil(() => dumpling.Heat().SteamedPercent.Value == 1, "the dumpling", 6);
        var melon = play.PutIn(5, "Watermelon")[0].Get<MeshRenderer>()!;
        play.Child.Tap("Steamer/Lid");
        play.Child.Wait(1);
        play.Picture("steam-melon");
        // Three quarters of the way up the melon, as the extents are half its size. A finger there
        // must meet the lid and not the melon.
        var upperHalf = play.Child.PlaceOf(
            melon.Bounds.Center + melon.Bounds.Extents.Y / 2 * Vector3.UnitY
        );
        Assert.Equal("Lid", play.World.Pointer.Look(upperHalf).Object?.Name);

        var chips = Cook(HeatType.Deepfry, 3, "Potato", 8);
        play.Child.Wait(1);
        play.Picture("fryer-up");
        // The flame is on, but in the raised basket nothing fries.
        Assert.All(chips, chip => Assert.Equal(0, chip.Heat().FriedPercent.Value));
        play.Child.Tap("Basket/Grip");
        play.Child.Wait(5);
        play.Picture("fryer-down");
        var grip = play.Child.PlaceOf("Basket/Grip");
        play.Child.Drag(grip, grip + new Vector2(0, 70));
        // ToArray keeps the numbers of this moment. Without it the query would be read again after
        // the wait, and the last check would compare the shares with themselves.
        var fried = chips.Select(chip => chip.Heat().FriedPercent.Value).ToArray();
        play.Child.Wait(1);
        play.Picture("fryer-done");
        Assert.All(fried, share => Assert.InRange(share, .7f, 1));
        Assert.Equal(fried, chips.Select(chip => chip.Heat().FriedPercent.Value));

        // The other kind lowers its basket when the flame is lit.
        play.TurnKnobTo(0);
        // Put in with the flame out, so that the turn of the knob is what lowers the basket.
        var tofu = Cook(HeatType.DeepfryPot, 4, "Tofu")[0];
        play.TurnKnobTo(1);
        play.Child.Wait(2);
        Assert.True(tofu.Heat().FriedPercent.Value > 0);
        Assert.Equal(["stove/DeepfryPot", "stove/burning", "stoveAudio"], sounds.Loops);

        // Cookware comes first, since choosing it afterwards would send the food home.
        SceneObject[] Cook(HeatType type, int tray, string food, int pieces = 1)
        {
            play.ChooseCookware(type);
            play.FillTray(tray, food, pieces);
            play.EmptyTray(tray);
            Assert.Equal(pieces, play.OutOfTray(tray).Length);
            return play.OutOfTray(tray);
        }
    }

    [Fact]
    public void Twenty_tosses_and_a_shake_lose_nothing_and_the_knob_turns_one_way_only()
    {
        using var play = new Playthrough();
        play.GoToStove();
        var knob = play.Child.PlaceOf(play.Stove().Button!.Position);
        // From (0, 40) to (40, 0) around the knob's middle nothing happens; the same way back
        // turns it by one level.
        play.Child.Drag(knob + new Vector2(0, 40), knob + new Vector2(40, 0));
        play.Child.Wait(.3);
        Assert.Equal(0, play.Stove().Level);
        play.Child.Drag(knob + new Vector2(40, 0), knob + new Vector2(0, 40));
        play.Child.Wait(.3);
        Assert.Equal(1, play.Stove().Level);

        play.FillTray(1, "Sausage", 8);
        play.EmptyTray(1);
        play.Child.Wait(1);
        var (pieces, pan) = (play.OutOfTray(1), play.Vessel(AbsorbType.Pan));
        Assert.Equal(8, pieces.Length);
        var size = pieces[0].Transform.LossyScale.X;
        var landings = new List<float>();
        // Notes how high the food is at the moment the animation calls for the landing sound. The
        // subscription has to be there before the first toss, or the count of 20 isn't reached.
        play.Resolve<IEventSystem>()
            .OnEvent<AnimationEventProxy>()
            .Where(static e => e.AnimationEvent?.Text == StoveAudioSystem.PlayAbsorb)
            .Subscribe(_ => landings.Add(TopInPan()));
        for (var toss = 0; toss < 20; toss++)
        {
            var top = 0f;
            play.Child.Tap("Pan/Grip");
            for (var tick = 0; tick < 40; tick++)
            {
                play.Tick();
                top = MathF.Max(top, TopInPan());
                // Compared in each tick, so a piece that swells or shrinks only in flight is
                // caught too.
                Assert.All(pieces, piece => Assert.Equal(size, piece.Transform.LossyScale.X, .01f));
                if (toss == 8 && tick is 3 or 9 or 16)
                    play.Picture($"toss-{tick:00}");
            }
            // The highest piece has to rise visibly, but not beyond .3 above the pan.
            Assert.InRange(top, .15f, .3f);
            // What remains are pieces that are no longer in the pan, so it must be empty after
            // each toss.
            Assert.Empty(pieces.Except(pan.Items));
        }
        // The sound of the landing comes with the food.
        Assert.Equal(20, landings.Count);
        Assert.All(landings, height => Assert.InRange(height, 0, .07f));
        play.Child.Hold("Pan/Grip");
        play.Child.Shake(new(150, 60));
        play.Picture("shake");
        play.Child.LetGo();
        play.Child.Wait(2.5);
        Assert.Empty(pieces.Except(pan.Items));
        Assert.All(
            pieces,
            piece => Assert.Equal(1, piece.Get<GravityScaleComponent>()!.Scale.Value)
        );
        play.Picture("sizes", new WindowSize(1066, 800), new WindowSize(1733, 800));

        // Other cookware sends the food home. Back in the pan it cooks from the pan's floor again.
        play.ChooseCookware(HeatType.Boil);
        Assert.Empty(play.OutOfTray(1));
        play.ChooseCookware(HeatType.Fry);
        play.EmptyTray(1);
        Assert.Equal(8, pan.Count);
        // The signed distance of the pan's origin from the plane must be -.01, give or take .001,
        // so the plane was set anew for the pan and not kept from the pot.
        Assert.All(
            pan.Items,
            piece =>
                Assert.InRange(
                    Plane.DotCoordinate(piece.Heat().HeatPlane, pan.Transform.Position),
                    -.011f,
                    -.009f
                )
        );

        // Measures the highest centre of mass from the pan's origin, not from the world's.
        float TopInPan() =>
            pieces.Max(piece => piece.Get<Body>()!.CenterOfMass.Y) - pan.Transform.Position.Y;
    }

    [Fact]
    public void Food_that_is_carried_into_the_pan_close_together_gets_brown_on_both_sides()
    {
        using var play = new Playthrough();
        play.GoToStove();
        var middle = play.Child.PlaceOf(play.Vessel(AbsorbType.Pan).Transform.Position);
        var pieces = new List<SceneObject>();
        // The offsets are in pixels and so small that the four foods crowd each other.
        foreach (
            var (i, (food, x, y)) in (
                ((string, float, float)[])
                    [("Tomato", 0, 0), ("Sausage", -15, -10), ("Mushroom", 20, 10), ("Egg", 0, -20)]
            ).Index()
        )
        {
            pieces.AddRange(play.FillTray(i + 1, food));
            play.CarryFromTray(i + 1, middle + new Vector2(x, y));
        }
        play.Picture("close-1");
        play.TurnKnobTo(2);
        // Tosses until the slowest piece is brown. After 20 tosses it fails, and the message names
        // the pieces that are still pale.
        for (var tosses = 0; !pieces.TrueForAll(IsBrownOnBothSides); tosses++)
        {
            Assert.True(
                tosses < 20,
                string.Join(", ", pieces.FindAll(p => !IsBrownOnBothSides(p)))
            );
            play.Child.Wait(1.5);
            // Food may lie in front of the grip, so its place is asked for even when something
            // covers it.
            play.Child.Tap(play.Child.PlaceOf("Pan/Grip", mustBeOnTop: false));
        }
        play.Picture("close-2");

        static bool IsBrownOnBothSides(SceneObject piece) =>
            piece.PaintAt(top: true).G > .5f && piece.PaintAt(top: false).G > .5f;
    }

    /// <summary>
    /// The triangles are counted over the stretch "frying". The other two figures are reported by
    /// hand below, under the same names as here.
    /// </summary>
    [Fact]
    [Figure("stove-triangles", "frying", Measure.Triangles, atMost: 130_000)]
    [Figure("heat-tick", "ms", atMost: 1)]
    [Figure("heat-tick-bytes", "B", atMost: 0)]
    public void Thirty_pieces_brown_together()
    {
        using var play = new Playthrough();
        play.GoToStove();
        play.TurnKnobTo(3);
        string[] foods = ["Carrot", "Broccoli", "Onion", "Tofu", "Mushroom"];
        for (var tray = 1; tray <= 5; tray++)
        {
            play.FillTray(tray, foods[tray - 1], 6);
            play.EmptyTray(tray);
        }
        play.Stretch("frying", () => play.Child.Wait(1));
        play.Picture("thirty-pieces");

        var pieces = Enumerable
            .Range(1, 5)
            .SelectMany(play.OutOfTray)
            .Select(StoveSteps.Heat)
            .ToArray();
        Assert.Equal(30, pieces.Length);
        // In a heap of thirty, not each piece touches the pan, so half of them are enough.
        Assert.InRange(pieces.Count(piece => piece.FriedPercent.Value > 0), 15, 30);
        // The bytes are read first, so the stopwatch starts as late as possible.
        var (bytes, start) = (
            GC.GetAllocatedBytesForCurrentThread(),
            System.Diagnostics.Stopwatch.GetTimestamp()
        );
        // Sets Heating 600 times, with no tick in between, so that nothing but the heating is
        // measured.
        for (var step = 0; step < 20; step++)
            foreach (var piece in pieces)
                piece.Heating.Value = true;
        // Read before the reports, whose own allocations would otherwise count. Only this thread's
        // bytes are included.
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        // Divided by the 20 rounds, this is the time for thirty pieces together, not for one.
        Figures.Report(
            "heat-tick",
            System.Diagnostics.Stopwatch.GetElapsedTime(start).TotalMilliseconds / 20
        );
        Figures.Report("heat-tick-bytes", bytes);
    }

    [Fact]
    public void Cookware_that_is_swapped_under_a_finger_comes_back_at_rest()
    {
        using var play = new Playthrough();
        play.GoToStove();
        SwapWhileDragging("Pan/Grip", new(-150, -100), HeatType.Fry);
        Assert.Equal(Vector2.Zero, play.Find("FryingPan").Get<PanComponent>()!.Position.Value);

        play.ChooseCookware(HeatType.Deepfry);
        var basket = play.Find("Fryer/Basket").Transform;
        // The height at rest, taken before the drag, so that the basket can be compared with it
        // after the swap.
        var raised = basket.LocalPosition.Y;
        SwapWhileDragging("Basket/Grip", new(0, -45), HeatType.Deepfry);
        Assert.Equal(raised, basket.LocalPosition.Y, .001f);

        // The first finger still holds the grip when the second chooses the pot, and it lets go
        // only after the cookware is gone. The old cookware thus never sees an ordinary end of the
        // drag on its handle.
        void SwapWhileDragging(string grip, Vector2 way, HeatType backTo)
        {
            var place = play.Child.PlaceOf(grip);
            play.Child.Hold(place);
            play.Child.Carry(place + way);
            play.Child.SecondFinger.Tap("BoilSelector");
            play.Child.Wait(1.5);
            play.Child.LetGo();
            play.ChooseCookware(backTo);
        }
    }

    [Fact]
    public void A_second_finger_leaves_a_handle_to_the_one_that_holds_it()
    {
        using var play = new Playthrough();
        play.GoToStove();
        var pan = play.Find("FryingPan").Get<PanComponent>()!.Position;
        AssertStaysWithFirst("Pan/Grip", new(-60, -30), () => pan.Value);
        play.ChooseCookware(HeatType.Deepfry);
        var basket = play.Find("Fryer/Basket").Transform;
        // The basket is compared by its height alone, so its place is a vector with X at 0.
        AssertStaysWithFirst("Basket/Grip", new(0, -30), () => new(0, basket.LocalPosition.Y));

        void AssertStaysWithFirst(string grip, Vector2 way, Func<Vector2> place)
        {
            var (rest, start) = (place(), play.Child.PlaceOf(grip));
            play.Child.Hold(start);
            play.Child.Carry(start + way);
            var held = place();
            Assert.NotEqual(rest, held);
            // Looked up again, because the grip has moved along with the first finger.
            var second = play.Child.PlaceOf(grip);
            play.Child.SecondFinger.Tap(second);
            play.Child.SecondFinger.Drag(second, second + way);
            Assert.Equal(held, place());
            play.Child.LetGo();
            play.Child.Wait(.6);
            // Once the first finger lets go, the handle must leave the place where it was held,
            // which shows that the second finger's tap hasn't left it stuck.
            Assert.NotEqual(held, place());
        }
    }

    [Fact]
    public void The_largest_foods_fit_in_and_get_hot()
    {
        using var play = new Playthrough();
        play.GoToStove();
        play.TurnKnobTo(3);
        foreach (var name in (string[])["Watermelon", "Pineapple"])
        foreach (var type in (HeatType[])[HeatType.Steam, HeatType.Fry])
        {
            // Chosen before the tray is filled, because the change sends home the food of the
            // round before.
            play.ChooseCookware(type);
            var food = play.FillTray(1, name)[0];
            play.TapTray(1);
            play.Child.WaitUntil(() => food.Heat().CookedPercent.Value > 0, $"the hot {name}", 5);
        }
        // The last round was in the pan, so its oil is there to be read.
        Assert.Equal(1, play.Find("Pan/Oil").Get<Animator>()!.GetFloat(AnimatorParameters.Oil));
    }

    [Fact]
    public void Every_fridge_food_can_be_burnt_by_turning_it()
    {
        using var game = new SingleScene("Samples/Browning");
        // The scene's foods are taken in threes, and only the third of each is checked. This rests
        // on the order in which the scene lists them.
        var foods = game.World.Scenes.All<HeatableComponent>().Chunk(3).ToArray();
        game.Child.Wait(5);
        game.Picture("foods");
        Assert.All(
            foods,
            three =>
                Assert.True(
                    three[2].BurntPercent.Value >= .5f,
                    $"{three[2].Name}: {three[2].BurntPercent}"
                )
        );
    }

    [Fact]
    public void Every_fridge_food_gets_done_and_burnt_in_the_pan_by_tossing()
    {
        using var play = new Playthrough();
        play.GoToStove();
        // Set once for the whole test; the flame has to last through the changes of cookware.
        play.TurnKnobTo(3);
        foreach (var name in FridgeStock.Foods)
        {
            play.FillTray(1, name);
            play.TapTray(1);
            var food = play.OutOfTray(1)[0].Heat();
            play.Picture($"pan-{name}-1-raw");
            // The share fried is awaited first and the share burnt after it, on the same piece, so
            // one food passes through both stages.
            TossUntil(() => food.FriedPercent.Value >= .6f, $"{name} done");
            play.Picture($"pan-{name}-2-done");
            TossUntil(() => food.BurntPercent.Value >= .5f, $"{name} burnt");
            play.Picture($"pan-{name}-3-burnt");
            // Other cookware sends the food home.
            play.ChooseCookware(HeatType.Boil);
            play.ChooseCookware(HeatType.Fry);
        }

        // The condition is checked before the first toss, and the limit of 40 counts anew for each
        // call.
        void TossUntil(Func<bool> isReached, string what)
        {
            for (var tosses = 0; !isReached(); tosses++)
            {
                Assert.True(tosses < 40, $"Never got the {what}");
                play.Child.Wait(4);
                // Where large food hides the grip, the tap turns the food over.
                play.Child.Tap(play.Child.PlaceOf("Pan/Grip", mustBeOnTop: false));
                play.Child.Wait(1.2);
            }
        }
    }

    /// <summary>
    /// Sums up a food's look in five numbers that don't depend on how it lies: two averages of
    /// paint and three shader values. Their order must stay fixed, as the caller pairs two such
    /// arrays by position.
    /// </summary>
    private static float[] LookOf(SceneObject food)
    {
        var look = food.Get<MeshRenderer>()!;
        return
        [
            look.SharedMesh!.Paint.Average(paint => paint.G),
            look.SharedMesh.Paint.Average(paint => paint.B),
            look.ValueOf(ShaderValue.Curing, default).X,
            look.ValueOf(ShaderValue.Browning, default).Y,
            look.ValueOf(ShaderValue.Smoothness, default).X,
        ];
    }
}
