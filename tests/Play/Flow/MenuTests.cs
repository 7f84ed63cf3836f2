/*
 * Checks the menu book: opening, leafing, selecting, ordering and closing, and what may be touched
 * or seen meanwhile. The constructor brings a fresh game to the table, and OpenMenu lets the
 * guests in and opens the book from there. Whether something was ordered is read from Dish, which
 * is null until a dish exists, and whether a button or hint is shown from SizeOf. Many waits are
 * chosen around the two seconds after which a selected recipe orders itself, so changing them can
 * empty a test of its meaning.
 */
using Orrin;
using Orrin.Scene;
using Saucepan.Engine.Animation;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Game.Dining.Menu;
using Saucepan.Game.Dish;
using Saucepan.Game.Flow.Loading;
using Saucepan.Game.Flow.Ordering;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Interaction.Touch;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;

namespace Saucepan.Play.Flow;

public sealed class MenuTests : IDisposable
{
    /// <summary>
    /// The test framework makes a new instance for each test case, so no case inherits an open book
    /// or a seated guest.
    /// </summary>
    private readonly Playthrough play = new();

    public MenuTests() => play.ComeIn();

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_recipe_is_ordered_by_a_second_tap_or_by_itself_after_two_seconds(bool tapsTwice)
    {
        var started = 0;
        // Counts starts of a real recipe; a null that comes through the stream adds nothing.
        play.Resolve<StreamSystem>()
            .RecipeStartedAndFaded.Subscribe(recipe => started += recipe == null ? 0 : 1);
        play.OpenMenu();
        play.Child.Tap("Salad");
        // With a single tap 1.5 seconds are still too early, and the further second makes 2.5,
        // past the limit of two. With two taps the dish must be there 0.2 seconds after the
        // second.
        play.Child.Wait(tapsTwice ? 0.5 : 1.5);
        Assert.Null(Dish);
        if (tapsTwice)
            play.Child.Tap("Salad");
        play.Child.Wait(tapsTwice ? 0.2 : 1);
        Assert.Equal("Salad", Dish?.Get<DishComponent>()!.Recipe.ToString());
        // The dish exists as soon as the order is made, but the start is announced later, by the
        // time the camera has reached the recipe.
        Assert.Equal(0, started);
        play.WaitAt(CameraTargetTag.Recipe);
        Assert.Equal(1, started);
    }

    [Fact]
    public void A_single_cover_hides_the_way_to_the_kitchen()
    {
        var loading = play.Resolve<SceneLoadingSystem>();
        var mask = play.Find("Mask").Get<Image>()!;
        play.OpenMenu();
        play.Child.Tap("Salad");
        play.Child.Wait(0.5);
        play.Child.Tap("Salad");

        // The mask has to be opaque before the loading cover begins to fade, hence two waits in
        // this order.
        play.Child.WaitUntil(() => mask.Color.A == 1, "the camera's mask", 1);
        play.Child.WaitUntil(
            () => loading.FadingState.Value == FadeState.FadingOut,
            "the loading cover"
        );
        play.Child.WaitUntil(
            () =>
            {
                // Asserted inside the condition, so it holds at each look from the start of the
                // loading until the kitchen fades in, not just at the end.
                Assert.Equal(1, loading.CanvasRoot.Alpha);
                return loading.FadingState.Value == FadeState.FadingIn;
            },
            "the kitchen"
        );
    }

    [Theory]
    [InlineData("Close")]
    [InlineData("Salad")]
    public void The_pages_keep_their_pictures_until_the_book_is_shut_or_covered(string tapped)
    {
        play.OpenMenu();
        play.Child.Tap("Salad");
        play.Child.Wait(0.5);
        var (book, mask) = (play.Find("FoodMenu"), play.Find("Mask").Get<Image>()!);
        var (left, right) = (book.FindDeep("Left")!.Transform, book.FindDeep("Right")!.Transform);
        var print = play.Find("SaladCard/Prints").Transform;
        // Close shuts the book, while Salad, already selected, is ordered by this second tap.
        play.Child.Tap(tapped);
        play.Child.WaitUntil(() => !book.Get<FoodMenuComponent>()!.IsOrdering.Value, "the end", 1);
        play.Child.WaitUntil(
            () =>
            {
                // The print must stay with the right page while the book moves.
                Assert.InRange(Vector3.Distance(print.Position, right.Position), 0, .15f);
                var opening = Turn.AngleBetween(left.Rotation, right.Rotation);
                // After an order the two halves stay within a degree of each other, so the book
                // may not begin to shut in view. It ends with the opaque mask, or for Close with
                // the halves more than 170 degrees apart.
                Assert.True(tapped == "Close" || opening < 1);
                return mask.Color.A == 1 || opening > 170;
            },
            "the shut or covered book",
            1
        );
    }

    [Fact]
    public void Who_closes_the_menu_or_turns_the_page_orders_nothing()
    {
        play.OpenMenu();
        play.Child.Tap("Pizza");
        play.Child.Wait(0.5);
        play.Child.Tap("PageOn");
        // Longer than the two seconds, so a selection that survived the turned page would have
        // ordered by now.
        play.Child.Wait(3);
        Assert.Null(Dish);

        play.Child.Tap("Pasta");
        play.Child.Wait(0.5);
        play.Child.Tap("Close");
        play.Child.Wait(5);
        Assert.Null(Dish);
        play.WaitAt(CameraTargetTag.Table);
        // Closing must leave the guest able to order, so the book has to open once more.
        play.OpenMenu();
    }

    [Fact]
    public void A_recipe_is_forgotten_if_the_book_is_closed_at_once_and_again()
    {
        play.OpenMenu();
        play.Child.Tap("Salad");
        play.Child.Tap("Close");
        // Counted in ticks, because the second opening and closing must fall into the middle of
        // the book's movements. The four seconds at the end outlast an order that was left
        // pending.
        play.Tick(30);
        play.Child.Tap("Cover");
        play.Tick(14);
        play.Child.Tap("Close");
        play.Child.Wait(4);
        Assert.Null(Dish);
    }

    [Fact]
    public void A_book_that_closes_after_the_order_cannot_be_touched()
    {
        play.Order("Salad");
        play.Child.Wait(1);
        var book = play.Find("FoodMenu");
        // Sends the event of the closed state by hand after the order. On its own it must not make
        // the book touchable again; three ticks give the game time to respond.
        play.Resolve<IEventSystem>()
            .Publish(
                new AnimatorStateEvent
                {
                    Animator = book.Get<Animator>()!,
                    State = AnimatorState.Enter,
                    PathHash = FoodMenuHashes.IdleClosed,
                }
            );
        play.Tick(3);
        Assert.False(book.Get<InteractableComponent>()!.IsInteractable.Value);
    }

    [Fact]
    public void A_book_that_is_closed_just_as_it_comes_open_leaves_no_cards_behind()
    {
        var menu = play.Find("FoodMenu").Get<FoodMenuComponent>()!;
        // Opening takes 33 ticks.
        for (var ticks = 28; ticks <= 34; ticks++)
        {
            // Each round closes the book at another tick, from 28 to 34, and so covers closing
            // shortly before, at and just after the end of the opening.
            play.Child.TapOnceThere("Cover");
            play.Tick(ticks);
            play.Child.Tap("Close");
            play.Child.WaitUntil(() => menu.IsClosed.Value, "the book to be back");
            Assert.False(menu.IsOrdering.Value, $"Closed after {ticks} ticks");
            Assert.False(play.CanTouch("Pizza"));
        }
    }

    [Fact]
    public void The_book_opens_when_it_is_told_to_and_shows_only_ways_that_lead_somewhere()
    {
        var cover = play.Child.Find("Book/Foot/Left").Transform;
        play.Resolve<IEventSystem>().Publish(new ReadyToOrderEvent());
        // Ten looks, 0.03 seconds apart, so that a cover that swings open for a moment is noticed.
        // The angle cannot exceed 180 degrees; the limit of 181 leaves room for rounding.
        for (var tick = 0; tick < 10; tick++)
        {
            play.Child.Wait(0.03);
            // Beckoning lifts the cover a little; open is 0°.
            Assert.InRange(Turn.AngleBetween(Quaternion.Identity, cover.LocalRotation), 140, 181);
        }

        play.OpenMenu();
        // Size 0 is a hidden arrow: on the first spread there is no way back, and after one page
        // both ways are open.
        Assert.Equal((0, 1), (SizeOf("PageBack"), SizeOf("PageOn")));
        play.Child.Tap("PageOn");
        play.Child.Wait(0.5);
        Assert.Equal((1, 1), (SizeOf("PageBack"), SizeOf("PageOn")));
    }

    [Fact]
    public void A_bookmark_opens_the_spread_to_which_the_arrows_lead()
    {
        play.OpenMenu();
        var tabs = play.Find("Tabs").Children;
        // Runs from the last bookmark to the first, so the first tap leaps from the opening spread
        // to the last.
        for (var recipe = tabs.Count - 1; recipe >= 0; recipe--)
        {
            play.Child.Tap(tabs[recipe]);
            play.Child.Wait(0.5);
            play.Picture($"bookmark-{recipe + 1}");
            string[] shown =
            [
                .. RecipeCards()
                    .Where(card => card.Transform.Position.X < 5)
                    .Select(card => card.Name),
            ];
            // Two recipes share a spread: bookmark index 3 gives 3 / 2 = 1, so two cards are
            // skipped and those with index 2 and 3 must be shown. Spread 2 is the last and has no
            // arrow onwards.
            var spread = recipe / 2;
            Assert.Equal(RecipeCards().Skip(2 * spread).Take(2).Select(card => card.Name), shown);
            Assert.Equal(
                (spread == 0 ? 0 : 1, spread == 2 ? 0 : 1),
                (SizeOf("PageBack"), SizeOf("PageOn"))
            );
        }

        // Sorted by index, since the order in which the scenes hand out the cards need not be that
        // of the pages.
        IEnumerable<SceneObject> RecipeCards() =>
            play
                .World.Scenes.All<RecipeContainerComponent>()
                .OrderBy(card => card.Index)
                .Select(card => card.SceneObject);
    }

    [Fact]
    public void The_book_stands_lower_in_a_square_window_whenever_that_got_its_shape()
    {
        var book = play.Find("FoodMenu").Get<FoodMenuComponent>()!.Root!;
        play.OpenMenu();
        var usual = book.Position;
        // First the window changes while the book is open, which must lower it by .03.
        play.Resize(WindowSize.Narrow);
        play.Child.Wait(1.5);
        play.Picture("narrow");
        Assert.Equal(.03f, Vector3.Distance(usual, book.Position), .001f);
        Assert.True(book.Position.Y < usual.Y);

        play.Child.Tap("Close");
        play.WaitAt(CameraTargetTag.Table);
        // Now it changes while the book is shut, and the next opening must find the usual place
        // again.
        play.Resize(WindowSize.Usual);
        play.OpenMenu();
        Assert.Equal(0, Vector3.Distance(usual, book.Position), .001f);
    }

    [Fact]
    public void A_tap_that_slips_on_the_cover_opens_the_menu()
    {
        var book = play.Child.Find("FoodMenu");
        play.Child.WaitUntil(
            () => book.Get<InteractableComponent>()!.IsInteractable.Value,
            "a hungry guest"
        );
        var cover = play.Child.PlaceOf(play.Child.Find("Cover"));

        // Two more than the threshold, so the touch counts as a drag and no longer as a plain tap,
        // and must open the menu all the same.
        play.Child.Drag(cover, cover + new Vector2(Pointer.DragThreshold + 2, 0), seconds: 0.1);

        play.Child.WaitUntil(() => book.Get<FoodMenuComponent>()!.IsOrdering.Value, "the menu", 5);
    }

    [Fact]
    public void No_system_runs_twice()
    {
        // Groups by type name, so a failure lists the systems that are there more than once.
        var twice = play
            .World.Scenes.All<SystemBehaviour>()
            .GroupBy(static system => system.GetType().Name)
            .Where(static kind => kind.Count() > 1);
        Assert.Empty(twice.Select(static kind => kind.Key));
    }

    [Fact]
    [Figure("table-draw-calls", "beckoning", Measure.DrawCalls, atMost: 100)]
    [Figure("menu-draw-calls", "choosing", Measure.DrawCalls, atMost: 100)]
    [Figure("menu-triangles", "choosing", Measure.Triangles, atMost: 250_000)]
    public void The_book_beckons_and_only_the_selected_dish_asks_for_a_second_tap()
    {
        play.Child.WaitUntil(
            () => play.Find("Book/Foot").Transform.LocalScale.Z > 1.45f,
            "the book to grow",
            60
        );
        play.Stretch("beckoning", () => play.Child.Wait(0.3));
        play.Picture("beckoning");
        play.OpenMenu();
        play.Stretch("choosing", () => play.Child.Wait(0.5));
        play.Picture("open", WindowSize.Narrow, WindowSize.Wide);
        Assert.Empty(Asking());

        // The second round shows that selecting the salad also takes the hint away from the pizza.
        foreach (var recipe in (string[])["Pizza", "Salad"])
        {
            play.Child.Tap(recipe);
            play.Child.Wait(0.5);
            Assert.Equal([recipe], Asking());
        }
        play.Picture("selected");

        // Leafing on must drop the selection, as no hint may remain on the later spreads.
        for (var spread = 2; spread <= 3; spread++)
        {
            play.Child.Tap("PageOn");
            play.Child.Wait(0.5);
            Assert.Empty(Asking());
            play.Picture($"spread-{spread}");
        }

        string[] Asking() =>
            Array.FindAll(["Pizza", "Salad"], recipe => SizeOf($"{recipe}Card/OrderHint") > 0);
    }

    /// <summary>
    /// Rounds to a whole number, so a scale that is still settling reads as hidden or shown: 0.04
    /// gives 0 and 0.97 gives 1.
    /// </summary>
    private float SizeOf(string button) =>
        MathF.Round(play.Child.Find(button).Transform.LocalScale.X);

    /// <summary>
    /// Looked up anew at each use, so a test can ask before and after the order.
    /// </summary>
    private SceneObject? Dish =>
        play.Resolve<DishEntities>()
            .Entities.FirstOrDefault()
            ?.GetComponent<DishComponent>()
            ?.SceneObject;
}
