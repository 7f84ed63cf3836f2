using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Dining;
using Saucepan.Play.Harness;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Condiments;

/// <summary>Sauce in every place where it may lie, to look at, and again when half of that is eaten.</summary>
public sealed class SaucePictures : IDisposable
{
    /// <summary>Large enough to see the plate in the dining room.</summary>
    private static readonly WindowSize Fine = new(2560, 1600);

    private readonly Playthrough play = new();

    public SaucePictures() => play.ComeIn();

    public void Dispose() => play.Dispose();

    [Fact]
    public void Pasta()
    {
        play.Order("Pasta");
        play.PourPasta("Penne", 40);
        play.BoilPasta();
        play.Press("NextButton");
        play.DrainPasta();
        play.WaitAt(CameraTargetTag.Overview);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(3);
        play.FillTrayWithSlices(1, "Mushroom", 3);
        play.EmptyTray(1);
        play.Child.Wait(1);
        play.Press("NextButton");
        play.PourSauce("TomatoSauce", "pasta-pouring");
        play.Child.Wait(.8);
        play.Child.Hold("Board/CheeseSauce");
        play.Child.Carry(play.OnDish(-6, 2), .3);
        play.Child.Wait(.5);
        play.Child.Carry(play.OnDish(6, -2), .7f);
        play.Child.Carry(play.OnDish(4, 6), .5f);
        play.Child.LetGo();
        play.Child.Wait(1);
        play.Picture("pasta");
        play.Press("NextButton");
        play.Child.Wait(1);
        play.Season("Basil", play.OnDish(2, 2));
        play.Season("Olive", play.OnDish(-5, 4));
        play.Picture("pasta-basil");
        EatHalf("pasta");
    }

    [Fact]
    public void Sandwich()
    {
        play.OrderAndBegin("Sandwich");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.FillTrayWithSlices(1, "Cheese", 1);
        play.EmptyTray(1);
        play.Press("NextButton");
        play.Child.Wait(1);
        Squiggle("Ketchup", 0, waves: 2);
        Squiggle("Mustard", 0, waves: 1.5f, isAcross: true);
        foreach (var (x, z) in (ReadOnlySpan<(float, float)>)[(-4, 4), (0, 5), (4, 4)])
            play.Season("Mayonnaise", play.OnDish(x, z), .35);
        play.Picture("sandwich");
        EatHalf("sandwich");
    }

    [Fact]
    public void Curry()
    {
        play.OrderAndBegin("Wok");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.PlaceRice("WhiteRice");
        play.Press("NextButton");
        play.FillTrayWithSlices(1, "Carrot", 2);
        play.EmptyTray(1);
        play.Press("NextButton");
        play.Child.Wait(1);
        Squiggle("Mayonnaise", 4);
        play.TakeOut("Ketchup", play.OnDish(7, 3));
        play.Child.Wait(1);
        play.Child.LetGo();
        play.Child.Wait(1);
        play.Picture("curry");
        EatHalf("curry");
    }

    [Fact]
    public void Smoothie()
    {
        play.OrderAndBegin("Smoothie");
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(.6);
        play.FillJar(["Banana", "Banana", "Strawberry"]);
        play.RunJuicer();
        play.TopWithCream();
        play.TakeOut("Chocolate", play.OnGlass(-2));
        play.Child.Wait(.5);
        play.Child.CarryAlong(
            Enumerable
                .Range(0, 61)
                .Select(i =>
                    play.OnGlass(2.4f * float.CosPi(1 + i / 10f)) + new Vector2(0, i * 2 - 60)
                ),
            220
        );
        play.Picture("smoothie-pouring");
        play.Child.LetGo();
        play.Child.Wait(1);
        play.Picture("smoothie");
        play.Serve();
        play.Child.Wait(1);
        play.Offer(play.NextPortion(), play.Diner());
        play.Child.Wait(2);
        play.Picture("smoothie-half-eaten", Fine);
    }

    [Fact]
    public void Pizza()
    {
        play.OrderAndBegin("Pizza");
        play.FillTray(1, "Tomato", 4);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.EmptyTray(1);
        while (play.Position() != new StepStage(Step.Step3, Stage.Stage3))
            play.GoOn();
        play.Child.Wait(1.5);
        Squiggle("Ketchup", -3);
        Squiggle("Mayonnaise", 4);
        play.Season("Herbs", play.OnDish(-6, 0));
        play.Season("Sesame", play.OnDish(6, 0));
        play.Season("GratedCheese", play.OnDish(0, 8));
        play.Season("Pepper", play.OnDish(-6, 6));
        play.Season("Salt", play.OnDish(6, 7));
        play.Season("Basil", play.OnDish(0, -8));
        play.Season("Olive", play.OnDish(-9, -4));
        play.Picture("pizza");
        play.Press("NextButton");
        play.Cut(20);
        play.Cut(110);
        play.Child.Wait(1);
        play.Picture("pizza-cut");
        EatHalf("pizza");
    }

    [Fact]
    public void Face_and_puddle()
    {
        play.OrderAndSkipToTrays("Pasta");
        play.LayOnDishware(["Tomato"], piecesOfEach: 2);
        play.SkipToCondiments();
        play.Season("Ketchup", play.OnDish(-6, -3), .8);
        play.Season("Ketchup", play.OnDish(6, -3), .8);
        play.TakeOut("Ketchup", play.OnDish(-8, 4));
        play.Child.Wait(.3);
        play.Child.CarryAlong(
            Enumerable.Range(0, 17).Select(i => play.OnDish(i - 8, 4 + 7 * float.SinPi(i / 16f))),
            90
        );
        play.Picture("face-pouring");
        play.Child.LetGo();
        play.Child.Wait(.5);
        play.Picture("face");
        play.TakeOut("Mustard", play.OnDish(0, 1));
        play.Child.Wait(12);
        play.Picture("held-12-seconds");
        play.Child.LetGo();
        play.Child.Wait(1);
        play.Picture("after-12-seconds");
        EatHalf("face");
    }

    private void EatHalf(string name)
    {
        play.Serve();
        play.Child.Wait(1);
        play.Picture($"{name}-served", Fine);
        var portions = play.Portions().Length;
        play.Offer(play.NextPortion(), play.Diner());
        play.Picture($"{name}-at-the-mouth", Fine);
        play.Child.LetGo();
        play.Child.Wait(1);
        if (portions == 1)
        {
            play.Offer(play.NextPortion(), play.Diner());
            play.Child.Wait(1.5);
        }
        for (var left = portions; left > portions / 2 && portions > 1; left--)
            play.Feed(play.NextPortion(), play.Diner());
        play.Picture($"{name}-half-eaten", Fine);
    }

    private void Squiggle(string sauce, float z, float waves = 2.5f, bool isAcross = false)
    {
        var places = Enumerable
            .Range(0, 41)
            .Select(i => new Vector2(i * .25f - 5, 3.5f * float.CosPi(1 + i * waves / 20)))
            .Select(at =>
                isAcross ? play.OnDish(at.Y, z + at.X * .8f) : play.OnDish(at.X, z + at.Y)
            )
            .ToList();
        play.TakeOut(sauce, places[0]);
        play.Child.Wait(.3);
        play.Child.CarryAlong(places, 150);
        play.Child.LetGo();
        play.Child.Wait(1);
    }
}
