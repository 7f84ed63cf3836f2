/*
 * Plays the undo button, the back button and the back key through whole recipes, and checks the
 * food, seasoning, trays and input block they leave behind. Most tests enter the open kitchen,
 * fill trays, open the waiting dish and tap pieces onto it; they then go back and compare
 * LookOfTrays with a copy taken earlier. Some reach past the child's fingers, through events and
 * components, to damage state that a restore must cope with. A fresh Playthrough per test keeps
 * recipes apart.
 */
using Orrin;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Engine.Pointing;
using Saucepan.Game.Cutting.Pieces;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pasta;
using Saucepan.Game.Recipes.Pizza;
using Saucepan.Game.Recipes.Smoothie;
using Saucepan.Game.Recipes.Wok;
using Saucepan.Play.Condiments;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;
using static Saucepan.Play.Undo.UndoSteps;

namespace Saucepan.Play.Undo;

public sealed class UndoTests : IDisposable
{
    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    /// <summary>
    /// Read anew from the current dish at every use, so it can be compared before and after a going
    /// back.
    /// </summary>
    private (int Spicy, int Sour) Taste =>
        (play.Dish().SpicyLevel.Value, play.Dish().SourLevel.Value);

    private bool IsInputBlocked => play.UndoSystem().BackComponent.InputBlocker!.Enabled;

    [Fact]
    public void A_sandwich_is_taken_back_piece_by_piece_and_stage_by_stage_and_then_served()
    {
        play.ComeIn();
        play.Order("Sandwich");
        play.GoOn();
        play.GoOn();
        play.WaitAt(CameraTargetTag.Overview);
        // Five pieces in all, three and two, which is what the taps in LayDown use up.
        SceneObject[] food = [.. play.FillTray(1, "Tomato", 3), .. play.FillTray(2, "Cucumber", 2)];
        play.Press("WaitingDish");
        play.OpenTrays();
        var full = play.LookOfTrays();
        play.Picture("1-back-button");

        var laid = LayDown();
        // The back button makes room for the undo button as soon as a piece lies on the dish.
        Assert.False(play.CanTouch(BackButton));
        play.Picture("2-undo-button");
        for (var left = 4; left >= 0; left--)
        {
            // Tapped directly, not through play.Undo, whose 1.5 seconds of waiting would skip the
            // flight that is pictured here.
            play.Child.Tap(UndoButton);
            for (var tick = 0; tick < 12; tick++, play.Tick())
                if (left == 4 && tick is 2 or 4)
                    play.Picture($"3-flight-{tick}");
            // The piece laid last goes first: with left at 4, the first four of the five must
            // still be active.
            Assert.Equal(laid[..left], laid.Where(piece => piece.ActiveSelf));
        }
        Assert.Equal(full, play.LookOfTrays());
        Assert.Equal((true, false), (play.CanTouch(BackButton), play.CanTouch(UndoButton)));

        // Pieces that have flown home once do so again, also for quick taps and for the back key.
        LayDown();
        play.Child.Press(Key.Escape);
        // The place is kept because later taps must land there even when the undo button has gone
        // and the back button may have come.
        var button = play.Child.PlaceOf(UndoButton);
        for (var tap = 0; tap < 3; tap++)
            play.Child.Tap(button);
        play.Child.Wait(0.5);
        // One key press and three taps take back four of five pieces; a lost tap would leave two.
        Assert.Single(food, piece => piece.ActiveSelf);

        // Taps that go on after the last piece don't lead back a stage, slow ones neither.
        foreach (var pause in (double[])[0, 1.2, 0.4, 0.4, 0.4])
        {
            play.Child.Wait(pause);
            play.Child.Tap(button);
        }
        Assert.Equal(new(Step.Step3, Stage.Stage1), play.Position());

        LayDown();
        play.Press("NextButton");
        play.Child.Wait(1);
        var emptied = play.LookOfTrays();
        play.Squiggle("Ketchup");
        play.Season("Chili", play.OnDish());
        play.Season("LemonWedge", play.OnDish());
        // The product is zero if either taste is, so this proves that both seasonings landed.
        Assert.NotEqual(0, Taste.Spicy * Taste.Sour);
        Assert.NotEmpty(play.Dots("Ketchup"));
        play.Picture("4-seasoned");
        play.Press("NextButton");

        play.GoBack();
        play.Child.Wait(1);
        play.Picture("5-back-once");
        // Back at Stage2 the seasoning given there is gone, but the food laid at Stage1 still lies
        // on the dish.
        AssertUnseasoned();
        Assert.All(food, piece => Assert.True(piece.ActiveSelf));
        Assert.Equal(emptied, play.LookOfTrays());

        // The herbs are still falling.
        play.TakeOut("Herbs", play.OnDish());
        play.Child.LetGo();
        play.Child.Wait(0.4);
        // Goes back while the herbs are in the air, so a late landing must not season the restored
        // dish.
        play.GoBack();
        play.OpenTrays();
        play.Picture("6-back-twice");
        AssertUnseasoned();
        Assert.DoesNotContain(food, piece => piece.ActiveSelf);
        // An inactive piece still listed as an ingredient would count as part of the dish, so the
        // list is checked as well.
        Assert.DoesNotContain(food, piece => play.Dish().Ingredients.Contains(piece.Transform));
        Assert.Equal(full, play.LookOfTrays());

        play.GoBack();
        Assert.Equal(Step.Step2, play.Position().Step);
        Assert.Equal(full, play.LookOfTrays());
        play.Press("WaitingDish");
        var kept = play.OutAfterTap(1);
        foreach (var next in (string[])["NextButton", "NextButton", "Serving"])
            play.Press(next);
        // Of the five pieces only the one tapped out after the last return may be served; the
        // undone ones must not turn up.
        Assert.Equal([kept], food.Intersect(play.Served()));

        SceneObject[] LayDown() => [.. ((int[])[1, 2, 1, 2, 1]).Select(play.OutAfterTap)];

        void AssertUnseasoned()
        {
            Assert.Equal((0, 0), Taste);
            Assert.Empty(play.Dots());
            // Things taken out of the box must be back in it, ready for use again.
            Assert.True(play.InBox("LemonWedge").ActiveSelf && play.InBox("Herbs").ActiveSelf);
        }
    }

    [Fact]
    public void An_undone_piece_pushes_nothing_away_and_what_lay_on_it_falls()
    {
        play.ComeIn();
        play.Order("Sandwich");
        play.GoOn();
        play.GoOn();
        play.WaitAt(CameraTargetTag.Overview);
        play.FillTrayWithSlices(1, "Tomato", 2);
        play.Press("WaitingDish");
        var (older, newer) = (play.OutAfterTap(1), play.OutAfterTap(1));
        play.Child.Wait(2);
        var rest = newer.Transform.Position;
        // The older slice is set by hand just above the newer one and left to physics, so that it
        // rests on the piece about to be undone.
        older.Get<Body>()!.IsKinematic = false;
        (older.Transform.Position, older.Transform.Rotation) = (
            rest + Vector3.UnitY * .012f,
            newer.Transform.Rotation
        );
        play.Child.Wait(2);
        var onTop = older.Transform.Position;

        play.Undo();
        play.Child.Wait(1);

        // The drop in height proves that the support is gone; the limit on the whole distance
        // proves that the slice wasn't pushed away.
        Assert.InRange(onTop.Y - older.Transform.Position.Y, .003, .03);
        Assert.InRange(Vector3.Distance(onTop, older.Transform.Position), 0, .03);
    }

    [Fact]
    public void Food_comes_back_as_it_was_stored_even_if_its_object_is_gone()
    {
        EnterOpenKitchen();
        var pieces = play.MakePieces("Potato", 2);
        // A colour set before storing, so that the restored pieces can be told from ones made
        // afresh.
        var brown = Color.Hex("AA7744");
        foreach (var piece in pieces)
            piece.Get<ColorComponent>()!.BaseColor.Value = brown;
        var corners = pieces.Select(Corners).ToArray();
        play.PutIntoTray(1, "Potato", pieces);
        play.Fetch("Egg", 2);
        play.GoTo(CameraTargetTag.Overview);
        play.Press("WaitingDish");
        var full = play.LookOfTrays();
        play.TapTray(1);
        play.TapTray(1);
        play.TapTray(2);
        // Takes the Egg back and lays it again, so the record also holds a piece that has been
        // through an undo.
        play.Undo();
        play.TapTray(2);
        play.Press("NextButton");
        play.Child.Wait(1);
        play.Squiggle("Ketchup");

        // From here the stored pieces are spoilt: one is recoloured, locked and halved, the other
        // destroyed. The restore must bring back what was stored, not what they are now.
        pieces[0].Get<ColorComponent>()!.BaseColor.Value = Color.White;
        pieces[0].Get<Body>()!.FrozenAxes = FrozenAxes.Turn;
        pieces[0].Transform.LocalScale /= 2;
        Publish(new DestroyIngredientEvent(pieces[1]));
        play.Tick();
        // The ketchup dots must not stay attached to the destroyed piece.
        Assert.DoesNotContain(pieces[1].Children, child => child.Name.EndsWith("Dot", default));
        play.GoBack();
        // Collects between the two returns, so the second can't lean on objects that nothing holds
        // any more.
        GC.Collect();
        play.GoBack();
        play.Press("WaitingDish");

        Assert.Equal(full, play.LookOfTrays());
        SceneObject[] again = [play.OutAfterTap(1), play.OutAfterTap(1)];
        Assert.Equal(corners, again.Select(Corners));
        Assert.All(
            again,
            piece => Assert.Equal(brown, piece.Get<ColorComponent>()!.BaseColor.Value)
        );
        // One piece was halved and the other wasn't, so equal scales show that the halving is
        // gone.
        Assert.Equal(again[1].Transform.LossyScale.X, again[0].Transform.LossyScale.X, .001);
        Assert.Equal(FrozenAxes.None, again[0].Get<Body>()!.FrozenAxes);
        Assert.Equal("Egg", play.OutAfterTap(2).Name);

        static int Corners(SceneObject piece) =>
            piece.Get<MeshRenderer>()!.SharedMesh!.Vertices.Length;
    }

    [Fact]
    public void Going_back_removes_what_was_recorded_since_and_leaves_what_is_older()
    {
        // One entry per kind of record; a thing is known to the undo only through the event
        // published for it.
        Action<SceneObject>[] records =
        [
            thing => Publish(new CheeseAddRecord(thing)),
            thing => Publish(new PastaAddRecord(thing)),
            thing => Publish(new RiceAddRecord(thing)),
            thing => Publish(new WokCurryAddRecord(thing)),
            thing => Publish(new RecordStickDecorationAdd(thing)),
        ];
        EnterOpenKitchen();
        var older = AddAt(Stage.Stage1);
        // The stages are visited in order, as the elements are evaluated from left to right; this
        // makes ten newer things against five older ones.
        SceneObject[] newer = [.. AddAt(Stage.Stage2), .. AddAt(Stage.Stage3)];

        play.GoBack();

        // A single return from Stage3 must remove what was added at Stage2 too, because it
        // restores the state in which Stage2 began.
        Assert.DoesNotContain(newer, thing => thing.IsAlive());
        Assert.All(older, thing => Assert.True(thing.IsAlive()));

        SceneObject[] AddAt(Stage stage)
        {
            play.SkipTo(Step.Step3, stage);
            return Array.ConvertAll(
                records,
                record =>
                {
                    // Every record gets an object of its own, so one kind that isn't cleaned up
                    // can't hide behind another.
                    var thing = play.World.Scenes.Active.Add("Added");
                    record(thing);
                    return thing;
                }
            );
        }
    }

    [Fact]
    public void A_button_that_goes_under_the_finger_leaves_nothing_blocked()
    {
        EnterOpenKitchen();
        play.FillTray(1, "Tomato", 2);
        play.Press("WaitingDish");
        play.TapTray(1);

        // The finger stays down while the key undoes the only piece and the button vanishes
        // beneath it; the release then comes without a button to receive it.
        play.Child.Hold(UndoButton);
        Assert.True(IsInputBlocked);
        // While the button is held, it alone takes touches, so the next button can't be pressed
        // with a second finger.
        Assert.Equal((true, false), (play.CanTouch(UndoButton), play.CanTouch("NextButton")));
        play.Child.Press(Key.Escape);
        play.Child.Wait(0.5);
        play.Child.LetGo();

        Assert.False(IsInputBlocked);
        // Letting go where the back button may now be must not lead back a stage.
        Assert.Equal(new(Step.Step3, Stage.Stage1), play.Position());
    }

    [Fact]
    public void A_restore_may_be_cut_short_or_fail_and_the_restaurant_be_left()
    {
        EnterOpenKitchen();
        // With 24 pieces on the low tier the restore is still running after four ticks, which the
        // interruption below needs.
        play.SetTier(DevicePerformance.Low);
        play.FillTray(1, "Apple", 12);
        play.FillTray(2, "Kiwi", 12);
        play.Press("WaitingDish");
        play.TapTray(1);
        play.Press("NextButton");
        play.GoBack();
        // Not play.GoBack, because that waits until the restore is over.
        play.Child.TapOnceThere(BackButton);
        play.Tick(4);
        Assert.True(play.IsRestoring());
        Assert.False(play.AreTraysTouchable());

        // Giving up in the middle must end the restore, unlock the trays and empty both tray and
        // record.
        play.GiveUp();

        Assert.False(play.IsRestoring());
        Assert.True(play.AreTraysTouchable());
        Assert.Null(play.Tray(2).ItemTemplate.Value);
        Assert.Empty(play.UndoSystem().InventoryRecord);

        play.OrderAndSkipTo("Salad", Step.Step2);
        // The next recipe has begun, so no pieces may still be parked under the undo system.
        Assert.Empty(play.UndoSystem().SceneObject.Children);
        play.FillTray(1, "Apple", 3);
        play.FillTray(2, "Kiwi", 2);
        play.Press("WaitingDish");
        var broken = play.Tray(1);
        // Leaves the tray's lists at odds, two entities against three stored items, so that its
        // restore fails.
        broken.ItemEntities.RemoveAt(2);
        play.GoBack();
        // A tray that can't be restored ends up wholly empty, not half filled, and the next tray
        // still gets its two pieces.
        Assert.Equal(
            (null, 0, 0),
            (broken.ItemTemplate.Value, broken.SerializedItems.Count, broken.ItemTypes.Count)
        );
        Assert.Equal(2, play.Tray(2).SerializedItems.Count);

        play.GiveUp();
        // Leaving takes two taps on the same button, and coming in again shows that the failed
        // restore left nothing stuck.
        play.Child.TapOnceThere("Exit");
        play.Child.Wait(0.5);
        play.Child.Tap("Exit");
        play.ComeIn();
    }

    private void EnterOpenKitchen()
    {
        play.ComeIn();
        play.OrderAndSkipTo("Salad", Step.Step2);
    }

    private void Publish<T>(T message)
        where T : class => play.Resolve<IEventSystem>().Publish(message);
}
