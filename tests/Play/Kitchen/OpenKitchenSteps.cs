using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Inventory;
using Saucepan.Play.Recipes;

namespace Saucepan.Play.Kitchen;

/// <summary>What plays do at the fridge and in the open kitchen, all by touches.</summary>
public static class OpenKitchenSteps
{
    /// <summary>The island with the dish on it: a tap ends the open kitchen.</summary>
    public const string WaitingDish = "WaitingDish";

    public const string AcceptButton = "AcceptPanel/Accept";

    /// <summary>Goes to the fridge if need be, and drags a food like "Tomato" into a tray. The camera stays there.</summary>
    public static void Fetch(this Playthrough play, string food, int tray = 1)
    {
        if (!play.Resolve<CameraEntities>().Rig!.RestsAt(CameraTargetTag.Fridge))
            play.GoTo(CameraTargetTag.Fridge);
        play.OpenTrays();
        var from = play.SwipeTo(food);
        play.Child.Hold(from);
        play.Child.Carry(from - new Vector2(30, 0), .1);
        play.Child.Carry($"Tray{tray}", .2);
        play.Child.LetGo();
        Assert.Equal(food, play.Tray(tray).ItemTemplate.Value?.Name);
    }

    /// <summary>At the fridge: moves the shelves up until the food is in view, and says where it is.</summary>
    public static Vector2 SwipeTo(this Playthrough play, string food)
    {
        for (var swipes = 0; swipes < 10; swipes++)
        {
            if (play.PlaceOfFood(food) is { Y: > 60 and < 740 } place)
                return place;
            play.MoveShelves(450);
        }
        throw new InvalidOperationException($"There is no {food} in the fridge");
    }

    /// <summary>By so many pixels upwards. The finger rests before it lifts, so nothing glides on.</summary>
    public static void MoveShelves(this Playthrough play, float pixels)
    {
        var middle = play.World.Screen.Size.Value / 2 + new Vector2(40, 0);
        play.Child.Hold(middle - new Vector2(0, pixels / 2));
        play.Child.Carry(middle + new Vector2(0, pixels / 2), .2);
        play.Child.Wait(.2);
        play.Child.LetGo();
    }

    /// <summary>Where a food of the fridge is on the screen, or beyond it. Null: it is not in the set.</summary>
    public static Vector2? PlaceOfFood(this Playthrough play, string food) =>
        play.Child.TryFind($"{food}Slot/Look/Mesh") is SceneObject mesh
            ? play.Child.PlaceOf(mesh.Transform.Position)
            : null;

    /// <summary>Taps the accept button, and waits until the food is in its trays and the camera at the overview.</summary>
    public static void Accept(this Playthrough play)
    {
        play.Child.TapOnceThere(AcceptButton);
        play.WaitAt(CameraTargetTag.Overview);
    }

    /// <summary>Does the work of a stage, and taps whatever leads on: the next button, or the waiting dish in the open kitchen.</summary>
    public static void GoOn(this Playthrough play)
    {
        play.WaitAtRest();
        var position = play.Position();
        play.DoStage();
        // Some work leads on by itself.
        if (play.Position() == position)
            play.TapAnyOf("NextButton", WaitingDish);
    }

    /// <summary>Orders, and works through the stages before the open kitchen.</summary>
    public static void OrderAndBegin(this Playthrough play, string recipe)
    {
        play.Order(recipe);
        play.Child.WaitUntil(() => play.Position().Step == Step.Step1, "the recipe");
        while (play.Position().Step == Step.Step1)
        {
            play.GoOn();
            play.WaitAtRest();
        }
    }

    /// <summary>Waits until one of them can be touched, and taps it.</summary>
    public static void TapAnyOf(this Playthrough play, params string[] names)
    {
        play.Child.WaitUntil(() => names.Any(play.CanTouch), string.Join(" or ", names));
        play.Child.Tap(names.First(play.CanTouch));
    }
}
