/*
 * Plays the game by scripted touches and saves pictures on the way, asserting nothing itself. One
 * play films a pizza from the cutting of its sausage to the feeding of a guest; the other takes
 * stills of the rooms and of six dishes. In the second, a method for each dish orders and cooks it
 * up to the point where Serve can follow, and the loop around them takes the picture, serves and
 * finishes the dish. Game state runs on from step to step, so the order of the calls matters.
 */
using Saucepan.Engine.Physics;
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Condiments;
using Saucepan.Play.Cutting;
using Saucepan.Play.Dining;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play;

/// <summary>The plays behind the README's pictures; scripts/take-pictures puts them together.</summary>
public sealed class ReadmePictures : IDisposable
{
    private const string Next = "NextButton";

    private readonly Playthrough play = new();
    /// <summary>
    /// Runs on through all films of one play, so that their frames form a single sequence. xUnit
    /// makes a new instance for each play, so there it starts at 0 again.
    /// </summary>
    private int frames;

    public ReadmePictures() => play.OpenRestaurant(stars: 3);

    public void Dispose() => play.Dispose();

    [Fact]
    public void Film_of_a_pizza()
    {
        play.OrderAndBegin("Pizza");
        // Trays 2 and 3 are filled off film, which leaves tray 1 for the sausage that is cut, and
        // later emptied, on film.
        play.FillTrayWithSlices(2, "Mushroom", 4);
        play.FillTrayWithSlices(3, "Pepper", 3);
        play.GoTo(CameraTargetTag.Slice);
        play.PutOnBoard("Sausage");
        play.TakeKnife(KnifeType.Slicer);
        play.Child.Wait(.6);
        Film(() => play.TapToTheEnd(.2));

        play.GoTo(CameraTargetTag.Overview);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.EmptyTray(2);
        play.EmptyTray(3);
        Film(() => play.EmptyTray(1), speed: 2);
        play.Press(Next);
        Film(play.DoStage, speed: 5);
        play.Press(Next);
        play.Child.Wait(1.5);
        play.Season("Basil", play.OnDish(3, 3));
        play.Press(Next);
        Film(play.DoStage, speed: 3);

        play.Press("Serving");
        play.Child.Wait(1);
        Film(() => play.Feed(play.NextPortion(), play.Diner()));
        Film(() => play.Child.Wait(.6));
    }

    [Fact]
    public void Stills_of_the_rooms_and_six_dishes()
    {
        play.LetGuestsIn();
        play.Child.TapOnceThere("Cover");
        play.Child.Wait(2);
        play.Picture("room-1-menu");
        Action[] dishes = [Pizza, Salad, Sandwich, Pasta, Wok, Smoothie];
        foreach (var (i, cook) in dishes.Index())
        {
            cook();
            play.Child.Wait(1);
            play.Picture($"dish-{i + 1}");
            play.Serve();
            play.Child.Wait(1);
            // The last dish with two guests at the table stays.
            if (play.Guests().Count == 2)
                play.Picture("room-4-table");
            play.FinishDish();
            play.WaitAt(CameraTargetTag.Table);
        }
    }

    /// <summary>Saves ten pictures for each second of the film.</summary>
    private void Film(Action act, int speed = 1)
    {
        // Starts at 0, so the first tick of a film is saved. At speed 1 ticks 0, 3 and 6 give
        // frames, at speed 5 ticks 0, 15 and 30, so the film then runs five times as fast.
        var ticks = 0;
        play.Ticked += TakeFrame;
        act();
        // Without this the handler would also save frames of the steps between films.
        play.Ticked -= TakeFrame;

        void TakeFrame()
        {
            if (ticks++ % (3 * speed) == 0)
                play.Picture($"frame-{frames++:000}");
        }
    }

    private void Pizza()
    {
        play.OrderAndBegin("Pizza");
        play.Child.Wait(1);
        play.Picture("room-2-kitchen");
        play.Fetch("Tomato");
        play.Child.Wait(1);
        play.Picture("room-3-fridge");
        play.GoTo(CameraTargetTag.Overview);
        play.Press(OpenKitchenSteps.WaitingDish);
        AddSlices(4, "Sausage", "Mushroom", "Pepper");
        play.GoOn();
        play.GoOn();
        play.WaitAtRest();
        Season("Basil");
        play.Press(Next);
        play.DoStage();
    }

    private void Salad()
    {
        play.OrderAndBegin("Salad");
        play.Press(OpenKitchenSteps.WaitingDish);
        AddSlices(4, "Cucumber", "Tomato", "Egg");
        play.Press(Next);
        Season("Olive");
        play.Press(Next);
    }

    private void Sandwich()
    {
        play.OrderAndBegin("Sandwich");
        play.Press(OpenKitchenSteps.WaitingDish);
        AddSlices(2, "Cheese", "Tomato", "Cucumber");
        play.Press(Next);
        play.Press(Next);
        play.Child.Wait(2);
        play.Stick("FlagStick1", play.OnDish());
    }

    private void Pasta()
    {
        // Order is enough here, because PourPasta itself waits for the camera to reach the stove.
        play.Order("Pasta");
        play.PourPasta("Penne", 40);
        play.BoilPasta();
        play.Press(Next);
        play.DrainPasta();
        play.WaitAt(CameraTargetTag.Overview);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(3);
        play.Press(Next);
        play.PourSauce("TomatoSauce", "pouring");
        play.Press(Next);
        Season("Basil");
    }

    private void Wok()
    {
        play.OrderAndBegin("Wok");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.PlaceRice("BearRice");
        play.Press(Next);
        // Slices land anywhere on a plate. They are put right, so that the bear's face stays free.
        (string Food, float X, float Z)[] slices =
        [
            ("Cucumber", 4, -3),
            ("Carrot", 8, 1),
            ("Mushroom", 3, 3),
            ("Cucumber", 3, 8),
            ("Carrot", -2, 7),
        ];
        // One slice for each tray, even where a food comes twice. So tray i + 1 yields just the
        // slice at index i, which the loop below relies on.
        AddSlices(1, [.. slices.Select(static slice => slice.Food)]);
        foreach (var (i, (_, x, z)) in slices.Index())
        {
            var body = play.OutOfTray(i + 1)[0].Get<Body>()!;
            body.Transform.Rotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, MathF.PI / 2);
            // The offsets are centimetres from the dish's position. The first cucumber goes to .04
            // along X and -.03 along Z, .05 above, and the wait after the loop gives it time to
            // drop.
            body.Place(play.Dishware().Transform.Position + new Vector3(x, 5, z) / 100);
        }
        play.Child.Wait(1);
        play.Press(Next);
        play.Press(Next);
    }

    private void Smoothie()
    {
        play.OrderAndBegin("Smoothie");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(.6);
        play.FillJar(["Strawberry", "Banana", "Pitaya"]);
        play.RunJuicer();
        play.Press(Next);
        play.Child.Wait(.7);
        play.Spray();
        play.Spray();
        play.Press(Next);
        play.Child.Wait(1);
        play.Stick("Umbrella1", play.OnGlass());
        play.Season("Sprinkles", play.OnGlass(), .1);
    }

    private void AddSlices(int ofEach, params string[] foods)
    {
        foreach (var (i, food) in foods.Index())
        {
            // Each food gets its own tray, counted from 1, and is emptied out before the next is
            // cut. With 4 of "Sausage", "Mushroom" and "Pepper", trays 1, 2 and 3 put four slices
            // each on the dish.
            play.FillTrayWithSlices(i + 1, food, ofEach);
            play.EmptyTray(i + 1);
        }
    }

    private void Season(string condiment)
    {
        play.Child.Wait(1.5);
        play.Season(condiment, play.OnDish());
    }
}
