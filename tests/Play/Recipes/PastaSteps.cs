using Saucepan.Engine.Objects;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Fluids.Water;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Game.Recipes.Pasta;
using Saucepan.Play.Condiments;
using Saucepan.Play.Heat;
using Saucepan.Play.Inventory;

namespace Saucepan.Play.Recipes;

/// <summary>The work that the pasta's first stages ask for, by touches. Kinds are named like "Penne" and "Bows".</summary>
public static class PastaSteps
{
    public static AbsorberComponent Pot(this PlayedGame play) =>
        play.Find("PotAbsorb").Get<AbsorberComponent>()!;

    public static WaterComponent Water(this PlayedGame play) =>
        play.Find("Container/Water").Get<WaterComponent>()!;

    /// <summary>All pieces that are out of their packages.</summary>
    public static SceneObject[] Noodles(this PlayedGame play) =>
        [.. play.World.Scenes.All<PastaPieceComponent>().Select(piece => piece.SceneObject)];

    /// <summary>The middle of the pot's opening on the screen, or a place so many metres to its right.</summary>
    public static Vector2 OverPot(this PlayedGame play, float right = 0) =>
        play.Child.PlaceOf(play.Pot().Transform.Position + new Vector3(right, .15f, 0));

    /// <summary>Takes a package off the board and holds it over the pot, until it has had time to open.</summary>
    public static void HoldPackage(this Playthrough play, string kind, float right = 0)
    {
        play.WaitAt(CameraTargetTag.Stove);
        play.Child.Wait(.7);
        play.Child.Hold($"Board/{kind}");
        play.Child.Carry(play.OverPot(right) + new Vector2(0, 50), .3);
        play.Child.Wait(.5);
    }

    /// <summary>Shakes lazily until the pot holds at least that many pieces.</summary>
    public static void ShakeUntil(this Playthrough play, int pieces)
    {
        for (var shakes = 0; play.Pot().Count < pieces; shakes++)
        {
            Assert.True(shakes < 60, $"Only {play.Pot().Count} pieces are in the pot");
            play.Child.Shake(new(12, 40), 1, 2);
        }
    }

    public static void PourPasta(this Playthrough play, string kind, int pieces)
    {
        play.HoldPackage(kind);
        play.ShakeUntil(pieces);
        play.Child.LetGo();
    }

    public static void BoilPasta(this Playthrough play)
    {
        // The camera may move closer once the package is back on its board.
        play.Child.Wait(.3);
        play.WaitAtRest();
        play.TurnKnobTo(3);
        play.Child.WaitUntil(() => play.CanTouch("NextButton"), "the pasta to be done", 10);
    }

    /// <summary>At the sink. The empty pot leads on by itself.</summary>
    public static void DrainPasta(this Playthrough play)
    {
        var pot = play.OverPot();
        play.Child.Hold(pot);
        play.Child.Carry(pot + new Vector2(280, 0), .8);
        play.Child.WaitUntil(() => play.Position().Step == Step.Step2, "the empty pot", 5);
        play.Child.LetGo();
    }

    /// <summary>For five seconds, in circles that widen.</summary>
    public static void PourSauce(this Playthrough play, string sauce, string picture)
    {
        play.Child.Wait(.8);
        play.Child.Hold($"Board/{sauce}");
        play.Child.Carry(play.OnDish(0, 2), .3);
        for (var ring = 1; ring <= 3; ring++)
        {
            play.Child.Carry(play.OnDish(2 * ring, 2), .2);
            play.Child.CarryRound(play.OnDish(0, 2), 1, .7f);
        }
        play.Picture(picture);
        play.Child.LetGo();
        play.Child.Wait(1);
    }
}
