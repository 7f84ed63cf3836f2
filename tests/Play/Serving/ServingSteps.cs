using Orrin;
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Hosting;
using Saucepan.Engine.Objects;
using Saucepan.Game.Dining.Cleaning;
using Saucepan.Game.Dining.Eating;
using Saucepan.Game.Dish;
using Saucepan.Game.Dish.Dishware;
using Saucepan.Game.Dish.Portions;
using Saucepan.Game.Flow.Navigation;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Flow.Streams;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Serving;

/// <summary>What plays do to get a dish to the table, and with its portions there.</summary>
public static class ServingSteps
{
    /// <summary>The plate, bowl or glass of the running recipe.</summary>
    public static DishwareComponent Dishware(this Playthrough play) =>
        play
            .World.Scenes.All<DishwareComponent>()
            .Single(dishware => dishware.SceneObject.ActiveInHierarchy);

    /// <summary>The dish that was ordered.</summary>
    public static DishComponent Dish(this Playthrough play) =>
        play.Resolve<DishEntities>().Entities.Single().Require<DishComponent>();

    /// <summary>Those that are left to take.</summary>
    public static DishPartComponent[] Portions(this Playthrough play) =>
        [
            .. play.Dish()
                .DishParts.Where(part => part.IsAlive() && part.SceneObject.ActiveInHierarchy),
        ];

    /// <summary>
    /// The short way from the table back to the table: orders, puts foods like "Tomato" on the dishware, each in four
    /// pieces, and serves. The camera then rests before the dish. Returns the pieces.
    /// </summary>
    public static SceneObject[] CookAndServe(
        this Playthrough play,
        string recipe = "Salad",
        params string[] foods
    )
    {
        play.OrderAndSkipToTrays(recipe);
        var pieces = play.LayOnDishware(foods is [] ? ["Tomato"] : foods);
        if (recipe == "Smoothie")
            play.RunJuicer();
        play.Serve();
        return pieces;
    }

    /// <summary>To the stage of the last step at which food comes out of the trays.</summary>
    public static void OrderAndSkipToTrays(this Playthrough play, string recipe) =>
        play.OrderAndSkipTo(recipe, Step.Step3, recipe == "Wok" ? Stage.Stage2 : Stage.Stage1);

    /// <summary>Through all the work before, to the stage at which food is laid out.</summary>
    /// <param name="fetch">What to do in the kitchen on the way.</param>
    public static void GoToTrays(this Playthrough play, string recipe, Action? fetch = null)
    {
        play.ComeIn();
        play.Order(recipe);
        play.Child.WaitUntil(() => play.Position().Step == Step.Step1, "the recipe");
        while (play.Position().Step == Step.Step1)
            play.GoOn();
        play.WaitAtRest();
        fetch?.Invoke();
        play.GoTo(CameraTargetTag.Overview);
        play.Press(OpenKitchenSteps.WaitingDish);
        if (recipe == "Wok")
            play.GoOn();
        play.WaitAtRest();
        // Pasta has just been poured onto its plate.
        play.Child.Wait(recipe == "Pasta" ? 4 : 1);
    }

    public static Vector3 MiddleOf(SceneObject piece) => piece.Get<Renderer>()!.Bounds.Center;

    public static void AssertIsAt(this Playthrough play, SceneObject food, Vector2 place) =>
        Assert.InRange(Vector2.Distance(play.Child.PlaceOf(MiddleOf(food)), place), 0, 45);

    /// <summary>Fills a tray with each food, and taps it until it is empty. Returns the pieces.</summary>
    public static SceneObject[] LayOnDishware(
        this Playthrough play,
        string[] foods,
        int piecesOfEach = 4
    )
    {
        var pieces = foods
            .SelectMany((food, i) => play.FillTray(i + 1, food, piecesOfEach))
            .ToArray();
        for (var tray = 1; tray <= foods.Length; tray++)
            while (play.Tray(tray).SerializedItems.Count > 0)
                play.TapTray(tray);
        return pieces;
    }

    /// <summary>From any stage of the last step, without those that are left.</summary>
    public static void Serve(this Playthrough play)
    {
        // A pizza's portions are its slices.
        if (play.Dishware().DishwareType == DishwareType.PizzaStone)
        {
            while (play.Position().Stage < Stage.Stage4)
            {
                play.SkipTo(Step.Step3, play.Position().Stage + 1);
                play.Child.Wait(.5);
            }
            play.DoStage();
        }
        play.SkipTo(Step.Step4);
    }

    /// <summary>The same, but back in the very tick in which the camera arrives.</summary>
    public static void ServeUntilFoodReady(this Playthrough play)
    {
        play.Resolve<StageNavigationEntities>().CurrentStageNavigationComponent!.CurrentStage.Value =
            new(Step.Step4, Stage.Stage1);
        play.Child.WaitUntil(() => play.Resolve<StreamSystem>().FoodReady, "the served dish");
    }

    /// <summary>Takes a portion by one of its pieces and carries it to a place on the screen, without letting go.</summary>
    public static void HoldOut(
        this Playthrough play,
        DishPartComponent portion,
        Vector2 to,
        Player? finger = null
    )
    {
        finger ??= play.Child;
        finger.Hold(play.PlaceToTake(portion));
        finger.Carry(to, 0.3);
    }

    /// <summary>Where a finger gets this portion and no other.</summary>
    public static Vector2 PlaceToTake(this Playthrough play, DishPartComponent portion) =>
        play.PlacesToTake(portion).First();

    /// <summary>Null if others cover it.</summary>
    public static Vector2? TryPlaceToTake(this Playthrough play, DishPartComponent portion) =>
        play.PlacesToTake(portion).Cast<Vector2?>().FirstOrDefault();

    /// <summary>All such places, 10 px apart, from its middle outwards.</summary>
    public static IEnumerable<Vector2> PlacesToTake(
        this Playthrough play,
        DishPartComponent portion
    )
    {
        var middle = play.Child.PlaceOf(
            portion.Transform.TransformPoint(portion.VisibleBounds.Center)
        );
        var steps = Enumerable.Range(-10, 21).ToArray();
        return steps
            .SelectMany(x => steps.Select(y => new Vector2(x, y) * 10))
            .OrderBy(static way => way.Length())
            .Select(way => middle + way)
            .Where(place => play.PortionAt(place) == portion);
    }

    /// <summary>The one that a finger would take there.</summary>
    private static DishPartComponent? PortionAt(this Playthrough play, Vector2 place)
    {
        var touched = play.World.Pointer.Look(place).Object;
        return play.World.Scenes.All<DivideDishComponent>().Any(dish => dish.TouchArea == touched)
            ? play.World.Scenes.All<DishPartSelectionSystem>().Single().FindNearest(place)
            : touched?.GetInParents<DishPartComponent>();
    }

    /// <summary>Tells the game of a bite that no guest took.</summary>
    public static void TellBite(this Playthrough play, DishPartComponent portion) =>
        play.Resolve<IEventSystem>().Publish(new FoodEatenEvent(play.Dish().Customer!, portion));

    /// <summary>Ends the dish as if it were eaten up.</summary>
    public static void FinishDish(this Playthrough play)
    {
        play.Resolve<IEventSystem>().Publish(new FinishedEatingDishEvent(play.Dish()));
        play.Tick(3);
    }

    /// <summary>The used dishware that stands on the table.</summary>
    public static SimpleDishwareComponent[] DirtyCopies(this Playthrough play) =>
        [
            .. play.Resolve<DirtyDishware>()
                .Entities.Select(copy => copy.Require<SimpleDishwareComponent>()),
        ];
}
