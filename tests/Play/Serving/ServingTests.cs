/*
 * Plays meals from the trays to the guest and back to a cleared table, checking places, paint and
 * object lifetimes on the way. Each test opens its own Playthrough and must come in before it
 * orders. The first theory walks to the guest by the buttons, as a player would, while the others
 * take the shortcuts of ServingSteps. Bites and the end of a dish are mostly published as events
 * by the tests, so they decide the moment; only the empty plate has to finish by itself. Waits are
 * needed between deeds and checks because the game works over several ticks.
 */
using Orrin;
using R3;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Physics;
using Saucepan.Game.Dining.Characters;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Foundation.DeviceTiers;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Serving;

/// <summary>From the trays over the dishware to the guest, and what stays behind.</summary>
public sealed class ServingTests
{
    /// <summary>
    /// They go into trays 1 to 3, which leaves tray 4 free for the mushroom of PushOff.
    /// </summary>
    private static readonly string[] Vegetables = ["Tomato", "Cucumber", "Carrot"];

    /// <summary>
    /// The number is how many portions the dish is divided into: a sandwich is taken as a whole,
    /// the others in four.
    /// </summary>
    [Theory]
    [InlineData("Pasta", "PastaPlate", 4)]
    [InlineData("Wok", "WokPlate", 4)]
    [InlineData("Salad", "Bowl", 4)]
    [InlineData("Sandwich", "SandwichPlate", 1)]
    public void The_guest_gets_what_lay_on_the_dishware_and_a_stained_copy_stays(
        string recipe,
        string name,
        int portions
    )
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays(recipe);
        var dishware = play.Dishware();
        Assert.Equal(name, dishware.SceneObject.Name);
        play.Picture($"{recipe}-1-empty");
        // Done before the vegetables are laid, so the mushroom is back in tray 4 and must not turn
        // up among the served pieces.
        PushOff(play);
        var pieces = play.LayOnDishware(Vegetables, 6);
        play.Child.Wait(2);
        play.Picture($"{recipe}-2-filled");
        // Kept in the order of the pieces, so that after serving each can be compared with its own
        // earlier place by index.
        var laid = Array.ConvertAll(pieces, piece => PlaceOn(dishware, piece));

        WalkToTheGuest(play);
        Assert.Single(play.Tray(4).SerializedItems);
        play.Picture($"{recipe}-3-served");
        // Portions may hold pieces that are not food, which are left out before comparing. The
        // comparison is by sets, as dividing the dish may change the order.
        var served = play.Portions()
            .SelectMany(part => part.Pieces)
            .Select(piece => piece.SceneObject)
            .Where(piece => piece.Get<FoodTypeComponent>() != null);
        Assert.Equal(pieces.ToHashSet(), served.ToHashSet());
        Assert.Equal(portions, play.Portions().Length);
        Assert.All(
            pieces.Index(),
            piece =>
                Assert.InRange(
                    Vector3.Distance(laid[piece.Index], PlaceOn(dishware, piece.Item)),
                    0,
                    .02f
                )
        );
        // The guest's seat is the one whose customer transform is that of the dish's customer;
        // Single also fails if two seats claim the same guest.
        var seat = play
            .World.Scenes.All<SeatComponent>()
            .Single(seat => seat.CustomerTransform.Value == play.Dish().Customer!.ViewTransform());
        Assert.InRange(
            Vector3.Distance(seat.PlateAnchor!.Position, dishware.Transform.Position),
            0,
            .001f
        );

        // Out of the guest's reach, who snaps at once.
        var held =
            seat.PlateAnchor.Position + new Vector3(MathF.Sign(.5f - seat.Index) * .16f, .17f, 0);
        // PlacesToTake tries 21 by 21 points, up to 100 px from the middle each way. At least 20
        // of these 441 must lead to this portion and no other.
        Assert.All(
            play.Portions(),
            portion => Assert.True(play.PlacesToTake(portion).Count() >= 20, "Others cover it")
        );
        // The held place is .17 above the plate and .16 to the side: seat 0 gives a sign of 1,
        // seat 1 a sign of -1.
        foreach (var portion in play.Portions())
        {
            var rest = portion.Transform.Position;
            play.HoldOut(portion, play.Child.PlaceOf(held));
            play.Tick(3);
            // Compared on the screen, since the finger carries to a screen place and not to a
            // point in the world.
            Assert.InRange(
                Vector2.Distance(
                    play.Child.PlaceOf(held),
                    play.Child.PlaceOf(portion.Transform.Position)
                ),
                0,
                5
            );
            play.Picture($"{recipe}-4-held");
            play.Child.LetGo();
            play.Child.Wait(0.3);
            // A portion that is let go away from the guest must return to where it lay.
            Assert.InRange(Vector3.Distance(rest, portion.Transform.Position), 0, .001f);
        }

        // Read once and counted again after the bites, so the stains show only if they are painted
        // into this same array.
        var paint = dishware.MeshRenderer!.SharedMesh!.Paint;
        Assert.All(paint, color => Assert.Equal(Stains.Clean, color));
        // Always four bites: with four portions they go to 0, 1, 2 and 3, with one portion all go
        // to 0.
        for (var bite = 0; bite < 4; bite++)
            play.TellBite(play.Portions()[bite % portions]);
        // Alpha 0 marks a stained entry. Four bites must leave a visible trace, but not soil more
        // than half of the mesh.
        Assert.InRange(paint.Count(color => color.A == 0), 200, paint.Length / 2);
        foreach (var piece in pieces)
            piece.SetActive(false);
        play.Picture($"{recipe}-5-stained");
        play.FinishDish();
        play.Picture($"{recipe}-6-copy");
        // The copy takes over paint and place while the original is switched off. From here on the
        // local variable is needed, because play.Dishware() finds only active dishware.
        var copy = Assert.Single(play.DirtyCopies());
        Assert.False(dishware.SceneObject.ActiveSelf);
        Assert.Equal(paint, copy.MeshRenderer!.SharedMesh!.Paint);
        Assert.InRange(
            Vector3.Distance(seat.PlateAnchor.Position, copy.Transform.Position),
            0,
            .001f
        );
        play.Child.Wait(1);
        Assert.DoesNotContain(pieces, piece => piece.IsAlive());
    }

    [Theory]
    [InlineData(DevicePerformance.High, "Smoothie")]
    [InlineData(DevicePerformance.Low, "Salad")]
    public void Every_order_starts_clean_at_the_island_also_after_a_reset(
        DevicePerformance tier,
        string recipe
    )
    {
        using var play = new Playthrough(new() { Device = TestDevices.Of(tier) });
        play.ComeIn();
        Vector3? island = null;
        // A finished round comes first, then one that is given up, then two more, so that a clean
        // start is checked after both kinds of ending.
        foreach (var isGivenUp in new[] { false, true, false, false })
        {
            play.OrderAndSkipToTrays(recipe);
            var dishware = play.Dishware();
            // The first round sets the island and so compares it with itself; later rounds must
            // match that place.
            Assert.InRange(
                Vector3.Distance(
                    island ??= dishware.Transform.Position,
                    dishware.Transform.Position
                ),
                0,
                .001f
            );
            Assert.DoesNotContain(
                dishware.MeshRenderer!.SharedMesh!.Paint,
                color => color != Stains.Clean
            );
            // Inactive children count too, so food that was merely hidden in an earlier round is
            // found.
            Assert.Empty(
                dishware.SceneObject.GetAllInChildren<FoodTypeComponent>(includeInactive: true)
            );
            var pieces = play.LayOnDishware(["Strawberry"]);
            if (recipe == "Smoothie")
                play.RunJuicer();
            // Copies of earlier rounds may still stand on the table, so only the change in their
            // number is checked.
            var dirty = play.DirtyCopies().Length;
            if (isGivenUp)
            {
                play.SkipTo(Step.Step2);
                play.Child.TapOnceThere("Reset");
                play.Child.Wait(0.5);
                play.Child.Tap("Reset");
                play.WaitAt(CameraTargetTag.Table);
            }
            else
            {
                play.Serve();
                // Every piece laid must be among the ingredients, but the dish may have others
                // besides.
                Assert.Subset(
                    play.Dish().Ingredients.Select(food => food.SceneObject).ToHashSet(),
                    pieces.ToHashSet()
                );
                // Stains the dishware before it is finished, which gives the next round's check
                // for clean paint something to catch.
                play.TellBite(play.Portions()[0]);
                play.FinishDish();
            }
            // With one copy before, a reset leaves one and a finished dish leaves two.
            Assert.Equal(isGivenUp ? dirty : dirty + 1, play.DirtyCopies().Length);
            play.Child.Wait(1);
            Assert.Empty(play.Resolve<DishEntities>().Entities);
            Assert.DoesNotContain(pieces, piece => piece.IsAlive() && piece.ActiveInHierarchy);
        }
    }

    [Fact]
    public void An_empty_plate_counts_as_eaten_two_seconds_after_it_has_arrived()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.OrderAndSkipToTrays("Pasta");
        var finished = 0;
        // Subscribed before serving, so an event that comes too early is counted as well.
        using var counting = play.Resolve<IEventSystem>()
            .OnEvent<FinishedEatingDishEvent>()
            .Subscribe(_ => finished++);
        // Returns in the tick in which the food is ready, so the waits count from the arrival:
        // none at 1.8 seconds, one at 2.1, and still one at 6.1.
        play.ServeUntilFoodReady();
        play.Child.Wait(1.8);
        Assert.Equal(0, finished);
        play.Child.Wait(0.3);
        Assert.Equal(1, finished);
        play.Child.Wait(4);
        Assert.Equal(1, finished);
    }

    [Fact]
    public void On_a_second_visit_dishes_are_served_and_cleared_again()
    {
        using var play = new Playthrough();
        // Both visits share one Playthrough, so whatever the first leaves behind would disturb the
        // second.
        for (var visit = 0; visit < 2; visit++)
        {
            play.ComeIn();
            var pieces = play.CookAndServe("Sandwich");
            // Without named foods four tomato pieces are laid, and the single portion must hold
            // exactly these.
            Assert.Equal(pieces.Length, Assert.Single(play.Portions()).Pieces.Count);
            play.FinishDish();
            Assert.Empty(play.Resolve<DishEntities>().Entities);
            Assert.DoesNotContain(pieces, piece => piece.IsAlive());
            play.Child.TapOnceThere("ExitPanel/Exit", 60);
            play.Child.Wait(0.5);
            play.Child.Tap("ExitPanel/Exit");
        }
    }

    /// <summary>Through the last stages by their buttons.</summary>
    private static void WalkToTheGuest(Playthrough play)
    {
        // Which button leads on depends on the stage, so each round waits until any of them can be
        // touched.
        while (play.Resolve<StageNavigationEntities>().CurrentStepStage.Value.Step != Step.Step4)
        {
            string[] ways = ["NextButton", "Serving", OpenKitchenSteps.WaitingDish];
            play.Child.WaitUntil(() => ways.Any(play.CanTouch), "a way on");
            play.Child.Wait(0.5);
            play.TapAnyOf(ways);
            play.Child.Wait(0.5);
        }
        // The step changes before the camera has arrived, so wait for it too.
        play.WaitAt(CameraTargetTag.Feeding);
    }

    /// <summary>Drops a mushroom on the dishware, pushes it off again, and sees it fly home.</summary>
    private static void PushOff(Playthrough play)
    {
        var mushroom = play.FillTray(4, "Mushroom")[0];
        play.TapTray(4);
        play.Child.Wait(1);
        // Physics has to move the mushroom from here on, so it must stop being kinematic before it
        // is put beside the dishware.
        mushroom.Get<Body>()!.IsKinematic = false;
        mushroom.Transform.Position =
            play.Dishware().Transform.Position + new Vector3(-.14f, .04f, -.28f);
        play.Child.WaitUntil(
            () => play.Tray(4).SerializedItems.Count == 1,
            "the mushroom in its tray",
            2
        );
    }

    /// <summary>
    /// Measured in the dishware's own space, so the result stays the same when the dishware travels
    /// from the island to the table.
    /// </summary>
    private static Vector3 PlaceOn(DishwareComponent dishware, SceneObject piece) =>
        dishware.Transform.InverseTransformPoint(piece.Get<Renderer>()!.Bounds.Center);
}
