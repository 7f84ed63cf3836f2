/*
 * Holds one script of touches for each recipe; SpendAfternoon takes the first six dishes from
 * OneOfEach and all later ones from SaltedBun. A script usually gets to the open kitchen through
 * Begin, fills the trays, works on them one at a time, presses the waiting dish and then goes from
 * stage to stage with the next button. Tray numbers tie the steps together: a food's tray is its
 * place in the FetchAll call, counted from 1. A script must end where the caller can press the
 * serving button.
 */
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Heat;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pasta;
using Saucepan.Play.Condiments;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Afternoon;

/// <summary>Dishes from the order to the last stage, by touches alone. Together they use every station and tool.</summary>
internal sealed class Meals(Playthrough play)
{
    private const string Next = "NextButton";

    /// <summary>
    /// The order decides which guest gets what: the salad goes out first, the smoothie sixth. Past
    /// the end the caller finds null and turns to SaltedBun.
    /// </summary>
    public Action[] OneOfEach => [Salad, Sandwich, Pizza, Pasta, Wok, Smoothie];

    /// <summary>The quickest dish that guests like.</summary>
    public void SaltedBun()
    {
        Begin("Sandwich");
        // Nothing was fetched, so there are no trays to empty and no station to visit.
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Press(Next);
        Season("Salt");
        play.Press(Next);
    }

    private void Salad()
    {
        Begin("Salad");
        play.FetchAll("Tomato", "Cucumber", "Carrot", "Egg", "Lemon");
        // Tomato, cucumber, carrot and egg each meet a different knife. The lemon in tray 5 is
        // there only to be thrown away.
        play.CutUp(1, KnifeType.ChefsKnife);
        play.CutUp(2, KnifeType.Slicer);
        play.CutUp(3, KnifeType.Grater);
        play.CutUp(4, KnifeType.Cleaver);
        play.ThrowAway(5);
        play.Press(OpenKitchenSteps.WaitingDish);
        EmptyTrays();
        play.Press(Next);
        Season("Dressing", "Herbs", "Olive");
        play.Press(Next);
        Stir("SaladSpoon");
    }

    private void Sandwich()
    {
        Begin("Sandwich");
        play.FetchAll("Beef", "Sausage", "Onion", "Tomato");
        // Beef, sausage and onion each try another barbecue tool, and the tomato in tray 4 is cut
        // raw.
        play.Roast(1, "Grill");
        play.Roast(2, "Plate");
        play.Roast(3, "Skewer");
        play.CutUp(4, KnifeType.Slicer);
        play.Press(OpenKitchenSteps.WaitingDish);
        EmptyTrays();
        play.Press(Next);
        Season("Mustard", "Sesame");
        play.Squiggle("Ketchup");
        play.Press(Next);
        play.Child.Wait(2);
    }

    private void Pizza()
    {
        Begin("Pizza");
        play.FetchAll("Mushroom", "Pepper", "Sausage");
        play.Bake(1, "Plate");
        play.Bake(2, "Grill");
        play.Bake(3, "Skewer");
        // The baked sausage is back in tray 3 by now, so the same number leads to it again.
        play.CutUp(3, KnifeType.Slicer);
        play.Press(OpenKitchenSteps.WaitingDish);
        EmptyTrays();
        play.Press(Next);
        play.DoStage();
        play.Press(Next);
        Season("Pepper", "Basil");
        play.Press(Next);
        play.DoStage();
    }

    private void Pasta()
    {
        // Begin doesn't fit here, since the pasta is poured, boiled and drained at the stove
        // before the open kitchen is reached.
        play.Order("Pasta");
        play.WaitAt(CameraTargetTag.Stove);
        // Pours as many pieces as the system allows, so the amount follows the game's own limit.
        // Single fails unless there is exactly one such system.
        play.PourPasta("Penne", play.World.Scenes.All<SpawnPastaSystem>().Single().MaxCount);
        play.BoilPasta();
        play.Press(Next);
        play.DrainPasta();
        // Fetching starts from the overview, so the camera has to be back from the stove first.
        play.WaitAt(CameraTargetTag.Overview);
        play.FetchAll("Broccoli", "Dumpling");
        play.CookOnStove(1, HeatType.Boil);
        play.CookOnStove(2, HeatType.Steam);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(2);
        EmptyTrays();
        Stir("PastaSpoon");
        play.Press(Next);
        play.PourSauce("TomatoSauce", "pasta-sauce");
        play.Press(Next);
        Season("GratedCheese", "Basil");
    }

    private void Wok()
    {
        Begin("Wok");
        play.FetchAll("Fish", "Potato", "Tofu");
        // The potato is cut before it is fried, so tray 2 then holds several pieces that go into
        // the oil together.
        play.CutUp(2, KnifeType.Slicer);
        play.CookOnStove(1, HeatType.Fry);
        play.CookOnStove(2, HeatType.Deepfry);
        play.CookOnStove(3, HeatType.DeepfryPot);
        play.Press(OpenKitchenSteps.WaitingDish);
        // Rice has a stage of its own before the one for the trays, so here the trays are emptied
        // a stage later than in the other recipes.
        play.PlaceRice("WhiteRice");
        play.Press(Next);
        EmptyTrays();
        play.Press(Next);
        Season("Chili", "LemonWedge");
        play.Press(Next);
    }

    private void Smoothie()
    {
        Begin("Smoothie");
        play.FetchAll("Strawberry", "Banana", "Kiwi");
        // Strawberry and banana become one blend in tray 1 and tray 2 stays empty. The kiwi in
        // tray 3 goes in as it is.
        play.BlendTogether(1, 2);
        play.Press(OpenKitchenSteps.WaitingDish);
        EmptyTrays();
        play.RunJuicer();
        play.Press(Next);
        play.Child.Wait(.7);
        play.Spray();
        play.Spray();
        play.Press(Next);
        play.Child.Wait(1);
        play.Stick("Umbrella1", play.OnGlass());
        play.Stick("Stirrer1", play.OnGlass());
        play.Season("Sprinkles", play.OnGlass(), .1);
    }

    /// <summary>Orders, and works through the stages before the open kitchen.</summary>
    private void Begin(string recipe)
    {
        play.Order(recipe);
        // The order takes a while to lead to the recipe. Without this wait the loop below could
        // find another step and end before it began.
        play.Child.WaitUntil(() => play.Position().Step == Step.Step1, "the recipe");
        play.WaitAtRest();
        // Goes on until the step changes, so the number of stages in it doesn't matter. Waiting
        // for rest after each one keeps the position from being read, and the button pressed
        // again, in the middle of a change.
        while (play.Position().Step == Step.Step1)
        {
            play.GoOn();
            play.WaitAtRest();
        }
        play.Picture($"kitchen-{recipe}");
    }

    private void EmptyTrays()
    {
        play.Child.Wait(1);
        // Goes through all five trays whatever the recipe has filled, as an empty one costs no
        // tap. Taps are counted anew for each tray, and the limit turns a tray that never empties
        // into a failure instead of an endless loop.
        for (var tray = 1; tray <= 5; tray++)
        for (var taps = 0; play.Tray(tray).SerializedItems.Count > 0; taps++)
        {
            Assert.True(taps < 20, $"Tray {tray} doesn't get empty");
            play.TapTray(tray);
        }
    }

    private void Season(params string[] condiments)
    {
        play.Child.Wait(1);
        foreach (var condiment in condiments)
            play.Season(condiment, play.OnDish());
    }

    private void Stir(string spoon)
    {
        // This is a single touch from grip to release. The spoon must be over the dish before the
        // circling starts, and stay held until it is done.
        play.Child.Hold($"{spoon}/Tip/Grip");
        play.Child.Carry(play.OnDish(4), .3);
        play.Child.CarryRound(play.OnDish());
        play.Child.LetGo();
        play.Child.Wait(1);
    }
}
