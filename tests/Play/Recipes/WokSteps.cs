using Saucepan.Engine.Objects;
using Saucepan.Game.Dish.Condiments;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Sauces;
using Saucepan.Game.Heat.Stove;
using Saucepan.Play.Condiments;
using Saucepan.Play.Heat;

namespace Saucepan.Play.Recipes;

/// <summary>The work that the wok's stages ask for, by touches.</summary>
public static class WokSteps
{
    /// <summary>It is the only sauce there is, also while it is hidden.</summary>
    public static DeformableSauceComponent Curry(this Playthrough play) =>
        Assert.Single(play.World.Scenes.All<DeformableSauceComponent>(includeInactive: true));

    public static SceneObject? SeatedRice(this Playthrough play) =>
        play
            .World.Scenes.All<CondimentTarget>(includeInactive: true)
            .Single(seat => seat.Type == ContainerType.Rice)
            .Condiment.Value.OrNull();

    /// <summary>Does what the stage waits for, if it isn't done yet.</summary>
    public static void DoWokStage(this Playthrough play)
    {
        if (play.Position() == new StepStage(Step.Step1, Stage.Stage1))
        {
            if (play.Curry().CurrentPercentage.Value < 1)
                play.FillWok("YellowCurry");
            play.TurnKnobTo(1);
        }
        else if (
            play.Position() == new StepStage(Step.Step3, Stage.Stage1)
            && play.SeatedRice() == null
        )
            play.PlaceRice("WhiteRice");
    }

    /// <summary>On the screen: so many centimetres from the wok's middle, anticlockwise from the right.</summary>
    public static Vector2 InWok(this Playthrough play, float degrees = 0, float distance = 0)
    {
        var (sin, cos) = float.SinCosPi(degrees / 180);
        return play.Child.PlaceOf(
            play.World.Scenes.All<WokPanComponent>().Single().Transform.Position
                + new Vector3(cos * distance, 5, -sin * distance) / 100
        );
    }

    /// <summary>Takes a pouch once its board has slid in, and holds it over the wok.</summary>
    public static void HoldOverWok(this Playthrough play, string pouch, float distance = 0)
    {
        play.Child.WaitUntil(() => play.CanTouch($"Board/{pouch}"), pouch);
        play.Child.Wait(.7);
        play.Child.Hold($"Board/{pouch}");
        play.Child.Carry(play.InWok(0, distance), .3);
    }

    /// <summary>Pours in circles until the wok is full. Returns the seconds until it began to fill by itself.</summary>
    public static double FillWok(this Playthrough play, string pouch, float distance = 7)
    {
        play.HoldOverWok(pouch, distance);
        var (began, curry) = (play.World.Clock.Seconds, play.Curry());
        for (var step = 0; curry.CurrentPercentage.Value < curry.CompletePercentage; step++)
        {
            Assert.True(step < 40, "The wok never gets full");
            play.Child.Carry(play.InWok(step * 24, distance), .3);
        }
        var seconds = play.World.Clock.Seconds - began;
        play.Child.LetGo();
        play.Child.WaitUntil(() => curry.CurrentPercentage.Value >= 1, "the full wok", 4);
        return seconds;
    }

    public static void PlaceRice(this Playthrough play, string rice)
    {
        play.Child.Wait(.7);
        play.Child.Hold($"Bowl/{rice}");
        play.Child.Carry(play.OnDish(3, 3), .3);
        play.Child.LetGo();
        play.Child.WaitUntil(() => play.SeatedRice() != null, "the rice on the plate", 2);
    }
}
