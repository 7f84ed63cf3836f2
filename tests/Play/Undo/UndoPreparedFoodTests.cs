/*
 * Prepares blended, skewered, grated and sliced food, and checks that it keeps its look through
 * undo and through going back. The test walks to the open kitchen, fills the trays, lays
 * everything down, undoes it, lays it again, moves on, returns and finally serves. Trays are
 * compared by LookOfTrays and pieces by LookOf, so a restored piece may be another object as long
 * as it looks the same.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Game.Cutting;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Animation;
using Saucepan.Game.Presentation.Effects;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Cutting;
using Saucepan.Play.Heat;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using Saucepan.Play.Serving;

namespace Saucepan.Play.Undo;

public sealed class UndoPreparedFoodTests : IDisposable
{
    private static readonly int[] Trays = [1, 2, 3, 4];

    private readonly Playthrough play = new();

    public void Dispose() => play.Dispose();

    [Theory]
    [InlineData("Sandwich")]
    [InlineData("Pizza")]
    [InlineData("Wok")]
    [InlineData("Smoothie")]
    public void Blends_skewered_food_shreds_and_slices_come_back_as_they_were(string recipe)
    {
        play.ComeIn();
        play.Order(recipe);
        for (var stages = 0; play.Position().Step != Step.Step2; stages++)
        {
            // Stops a recipe that never gets to Step2 from looping forever; six moves are allowed,
            // and a seventh fails.
            Assert.True(stages < 6, "The open kitchen is never reached");
            play.GoOn();
            play.WaitAtRest();
        }
        PrepareFood();
        GoToTrays();
        var full = play.LookOfTrays();
        var laid = LayDown("1-laid");

        // Goes on until the undo button is no longer offered; the limit of 60 ends the loop if it
        // never goes, and the comparison below then tells.
        for (var taps = 0; taps < 60 && play.CanTouch(UndoSteps.UndoButton); taps++)
            play.Undo();
        play.Picture($"{recipe}-2-undone");
        Assert.Equal(full, play.LookOfTrays());
        Assert.Equal(laid, LayDown("3-laid-again"));

        // The juicer is run before moving on here, and again before serving, because going back
        // has undone the first run.
        if (recipe == "Smoothie")
            play.RunJuicer();
        // No way leads back out of the oven.
        if (recipe != "Pizza")
            play.Press("NextButton");
        play.Child.Wait(1);
        // The number of stages differs by recipe, so it goes back until Step2 is reached, at most
        // five times.
        for (var taps = 0; taps < 5 && play.Position().Step != Step.Step2; taps++)
            play.GoBack();
        play.Picture($"{recipe}-4-kitchen");
        Assert.Equal(full, play.LookOfTrays());
        GoToTrays();
        Assert.Equal(laid, LayDown("5-after-back"));
        if (recipe == "Smoothie")
            play.RunJuicer();
        play.Serve();
        play.Child.Wait(1.5);
        play.Picture($"{recipe}-6-served");

        string[] LayDown(string picture)
        {
            foreach (var tray in Trays)
                play.EmptyTray(tray);
            play.Picture($"{recipe}-{picture}");
            // Sorted, because the order in which pieces come out must not decide whether two
            // layings are equal.
            return [.. Trays.SelectMany(play.OutOfTray).Select(LookOf).Order()];
        }

        void GoToTrays()
        {
            play.Press(OpenKitchenSteps.WaitingDish);
            // The wok needs one more move between the waiting dish and its trays.
            if (recipe == "Wok")
                play.GoOn();
            play.WaitAtRest();
            play.OpenTrays();
        }
    }

    private static string LookOf(SceneObject piece)
    {
        var mesh = piece.Get<MeshRenderer>()!.SharedMesh!;
        // The green paint of the whole mesh divided by its vertex count: a sum of 50 over 200
        // vertices gives 0.25. Two decimals in the text keep tiny differences from counting.
        var browning = mesh.Paint.Sum(paint => paint.G) / mesh.Vertices.Length;
        return $"{mesh.Name} {mesh.Vertices.Length} {browning:F2} {piece.Get<ColorComponent>()?.BaseColor.Value}";
    }

    private void PrepareFood()
    {
        // The blend is accepted before the next station is visited; the skewer and the two cuts
        // then name trays 2, 3 and 4.
        play.GoTo(CameraTargetTag.Blender);
        play.FillJar(["Strawberry"]);
        play.Blend();
        play.Accept();

        play.ChooseTool(CameraTargetTag.Barbecue, "Skewer");
        play.PutIn(2, "Sausage", 2);
        play.TapLever(3);
        play.Child.Wait(8);

        play.GoTo(CameraTargetTag.Slice);
        Cut(3, "Carrot", KnifeType.Grater);
        Cut(4, "Cucumber", KnifeType.Slicer);
        play.GoTo(CameraTargetTag.Overview);

        void Cut(int tray, string food, KnifeType knife)
        {
            play.PutOnBoard(food, tray);
            play.TakeKnife(knife);
            play.TapToTheEnd(tray: tray);
            // Gives the cut pieces time to get into their tray before the next food is put on the
            // board.
            play.Child.Wait(2);
        }
    }
}
