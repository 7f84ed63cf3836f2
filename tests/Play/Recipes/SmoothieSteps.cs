using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Liquids;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Serving;
using Saucepan.Play.Undo;

namespace Saucepan.Play.Recipes;

/// <summary>What plays do with glasses, juicer, cream and sticks, by touches.</summary>
public static class SmoothieSteps
{
    public const string Juicer = "JuicerStand/Juicer";

    public static LiquidComponent Drink(this Playthrough play) =>
        play.World.Scenes.All<LiquidComponent>(includeInactive: true).Single();

    public static CreamComponent Cream(this Playthrough play) =>
        play.World.Scenes.All<CreamComponent>(includeInactive: true).Single();

    /// <summary>Taps a glass, and waits until the camera rests at the open kitchen.</summary>
    public static void ChooseGlass(this Playthrough play, string name = "TallGlass")
    {
        play.Choose(name);
        play.Child.WaitUntil(() => play.Position().Step != Step.Step1, "the choice", 4);
        play.WaitAtRest();
    }

    /// <summary>Juices what the jar holds, until the glass is full.</summary>
    public static void RunJuicer(this Playthrough play)
    {
        play.StartMotor(1, Juicer);
        play.WaitForMotor(Juicer);
        play.Child.Wait(3);
    }

    /// <summary>Fills the glass with a strawberry's juice, unless there is a drink or one is on its way.</summary>
    public static void FillGlass(this Playthrough play)
    {
        play.Child.Wait(.6);
        if (play.Drink().Percent.Value > 0 || play.Processor(Juicer).CurrentAmount.Value > 0)
            return;
        play.FillJar(["Strawberry"]);
        play.RunJuicer();
    }

    /// <summary>On the screen, by centimetres to the right of the glass's middle and above its foot; the rim is at 18.</summary>
    public static Vector2 OnGlass(this Playthrough play, float x = 0, float y = 10) =>
        play.Child.PlaceOf(play.Dishware().Transform.Position + new Vector3(x, y, 1.6f) / 100);

    /// <summary>Holds the can over the glass for one burst, and lets the cream grow.</summary>
    public static void Spray(this Playthrough play, string? picture = null)
    {
        play.Child.Hold("CreamCan/WhippedCream");
        play.Child.Carry(play.OnGlass(), .2);
        play.Child.Wait(.8);
        if (picture != null)
            play.Picture(picture);
        play.Child.LetGo();
        play.Child.Wait(1.3);
    }

    /// <summary>From the full glass to its decorations.</summary>
    public static void TopWithCream(this Playthrough play)
    {
        play.Press("NextButton");
        play.Child.Wait(.7);
        play.Spray();
        play.Spray();
        play.Press("NextButton");
        play.Child.Wait(1);
    }

    /// <summary>Carries a stick like "Umbrella1" out of its bottle, and lets it land.</summary>
    public static void Stick(this Playthrough play, string name, Vector2 at)
    {
        play.Child.Drag(play.Child.PlaceOf(name), at, .3);
        play.Child.Wait(.6);
    }

    /// <summary>Those that are in the dish.</summary>
    public static SceneObject[] StuckSticks(this Playthrough play) =>
        [
            .. play.UndoSystem()
                .ObjectRecord.Select(record => record.Target)
                .Where(thing => thing.IsAlive() && thing.Find("Shaft") != null),
        ];
}
