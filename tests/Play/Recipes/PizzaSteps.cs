using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting.Slicing;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Heat.Oven;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Recipes.Pizza;
using Saucepan.Play.Inventory;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Recipes;

/// <summary>The work that the pizza's stages ask for, by touches. Places are in centimetres from its middle.</summary>
public static class PizzaSteps
{
    public static PizzaComponent Pizza(this Playthrough play) =>
        play.World.Scenes.All<PizzaComponent>().Single();

    public static DeformableSauceComponent Sauce(this Playthrough play) =>
        play.Pizza().PizzaSauce!.Get<DeformableSauceComponent>()!;

    /// <summary>The dough, or all that it was cut into.</summary>
    public static SceneObject[] Slices(this Playthrough play) =>
        [.. play.World.Scenes.All<DoughComponent>().Select(dough => dough.SceneObject)];

    /// <summary>Does what the stage waits for, if it isn't done yet.</summary>
    public static void DoPizzaStage(this Playthrough play)
    {
        switch
            (play.Position(), play.World.Scenes.All<PizzaComponent>().FirstOrDefault()?.State.Value)

        {
            case ((Step.Step1, Stage.Stage1), PizzaState.Raw):
                play.Knead();
                break;
            case ((Step.Step1, Stage.Stage2), PizzaState.KneadDough):
                play.PourUntilEnough("TomatoJar");
                break;
            case ((Step.Step1, Stage.Stage3), PizzaState.AddedSauce):
                play.DropCheese("YellowCheese");
                break;
            case ((Step.Step3, Stage.Stage2), PizzaState.GoIntoOven):
                play.StartOven();
                play.Child.WaitUntil(() => play.CanTouch("NextButton"), "the baked pizza", 12);
                break;
            case ((Step.Step3, Stage.Stage4), PizzaState.Done) when play.Slices().Length < 4:
                play.Cut(0);
                play.Cut(90);
                break;
        }
    }

    /// <summary>On the screen: so far from the middle, anticlockwise from the right.</summary>
    public static Vector2 OnPizza(this Playthrough play, float degrees, float distance)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        return play.Child.PlaceOf(
            play.Dishware().Transform.Position
                + new Vector3(cos * distance, 1.4f, -sin * distance) / 100
        );
    }

    public static void PullDough(this Playthrough play, float degrees) =>
        play.Child.Drag(play.OnPizza(degrees, 4), play.OnPizza(degrees, 17), .5);

    /// <summary>Until it is flat and the camera rests at the jars.</summary>
    public static void Knead(this Playthrough play)
    {
        for (var pulls = 0; play.Pizza().State.Value == PizzaState.Raw; pulls++)
        {
            Assert.True(pulls < 16, "The dough doesn't get flat");
            play.PullDough(45 + pulls * 90);
        }
        play.WaitAtRest();
    }

    /// <summary>Takes something from a board once that has slid in, and holds it over the pizza.</summary>
    public static void HoldOverPizza(this Playthrough play, string name, Vector2 place)
    {
        play.Child.Wait(.7);
        play.Child.Hold($"Board/{name}");
        play.Child.Carry(place, .3);
    }

    /// <summary>One step of a finger that wanders over the pizza, at about 12 cm a second.</summary>
    public static void Wander(this Playthrough play, int step, float reach = 12) =>
        play.Child.Carry(
            play.OnPizza(step * 37, reach * (.65f + .35f * MathF.Sin(step * .9f))),
            .4
        );

    public static void PourUntilEnough(this Playthrough play, string jar, int firstStep = 0)
    {
        play.HoldOverPizza(jar, play.OnPizza(0, 0));
        for (var step = firstStep; play.Pizza().State.Value == PizzaState.KneadDough; step++)
        {
            Assert.True(step < 40, "The sauce is never enough");
            play.Wander(step);
        }
        play.Child.LetGo();
    }

    public static void DropCheese(this Playthrough play, string bowl)
    {
        play.HoldOverPizza(bowl, play.OnPizza(0, 0));
        play.Child.LetGo();
        play.Child.Wait(.6);
    }

    /// <summary>Once the stone is in.</summary>
    public static void StartOven(this Playthrough play)
    {
        play.Child.Wait(.8);
        play.Child.Tap(play.Resolve<OvenEntities>().GetOven()!.OvenButton!);
    }

    /// <summary>A stroke through the middle, from beside the pizza.</summary>
    public static void DrawCutter(this Playthrough play, float degrees) =>
        play.Child.Drag(play.OnPizza(degrees + 180, 20), play.OnPizza(degrees, 20), .2);

    /// <summary>The same stroke where only each fifth tick is seen: touches come in heaps, the last with the release.</summary>
    public static void DrawCutterInSlowWindow(this Playthrough play, float degrees, int pictures)
    {
        const int ticksPerPicture = 5;
        var (from, to) = (play.OnPizza(degrees + 180, 20), play.OnPizza(degrees, 20));
        var pointer = play.World.Pointer;
        pointer.Press(0, from);
        for (var picture = 1; picture <= pictures; picture++)
        {
            pointer.Move(0, Vector2.Lerp(from, to, (float)picture / pictures));
            if (picture == pictures)
                pointer.Release(0, to);
            play.Tick(ticksPerPicture);
        }
    }

    public static void WaitForCut(this Playthrough play)
    {
        play.Tick(2);
        play.Child.WaitUntil(
            () => play.Resolve<CutFoodSystem>().ReadyToCutFoodList.Count == 0,
            "the cut",
            10
        );
        play.Tick(2);
    }

    public static void Cut(this Playthrough play, float degrees)
    {
        play.DrawCutter(degrees);
        play.WaitForCut();
    }
}
