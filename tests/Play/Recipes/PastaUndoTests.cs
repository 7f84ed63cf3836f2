/*
 * Rushes the pasta through draining and plating, then goes back step by step. The pieces noted
 * after boiling are the measure throughout: none may be lost, and undoing may take their sauce but
 * not the pieces themselves.
 */
using Saucepan.Engine.Drawing;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Particles;
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Interaction.Absorbing;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Undo;

namespace Saucepan.Play.Recipes;

public sealed class PastaUndoTests
{
    [Fact]
    public void A_hasty_child_spills_nothing_and_takes_back_all_but_the_pasta()
    {
        using var play = new Playthrough();
        play.ComeIn();
        play.Order("Pasta");
        play.PourPasta("Penne", 16);
        play.BoilPasta();
        var noodles = play.Noodles();
        var stream = play.Find("BoilingPot/Stream").Get<MeshRenderer>()!;

        // The finger is on the pot, and pulls, while that still flies to the sink.
        play.Child.Tap("NextButton");
        play.Child.Wait(.2);
        // A pull of 400 exceeds the 280 that empties the pot at the sink, yet here it must spill
        // nothing.
        play.Child.Drag(play.OverPot(), play.OverPot() + new Vector2(400, 0), .5);
        play.Child.Wait(1.5);
        Assert.Equal(noodles.Length, play.Pot().Count);
        play.DrainPasta();
        for (var tick = 0; tick < 20; tick++)
        {
            // Ticks 0 to 2 may still show the stream; from tick 3 on it must be off.
            play.Tick();
            Assert.False(tick > 2 && stream.Enabled, "The pot pours on its way home");
        }
        play.WaitAtRest();
        Assert.Equal(noodles.Length, play.Vessel(AbsorbType.Strainer).Count);

        play.FillTray(1, "Tomato", 4);
        play.Press(OpenKitchenSteps.WaitingDish);
        play.Child.Wait(2);
        // Noted before any tomato leaves the tray, to compare with after going back.
        var trays = play.LookOfTrays();
        play.TapTray(1);
        play.TapTray(1);
        play.Undo();
        Assert.Single(play.OutOfTray(1));
        play.Press("NextButton");
        play.PourSauce("TomatoSauce", "sauce");
        Assert.Contains(noodles, HasSauce);

        play.GoBack();
        play.Child.Wait(1);
        play.Picture("back");
        Assert.DoesNotContain(noodles, HasSauce);
        Assert.Equal(trays, play.LookOfTrays());
        play.GoBack();
        Assert.Equal(Step.Step2, play.Position().Step);
        foreach (var button in (string[])["WaitingDish", "NextButton", "NextButton", "Serving"])
            play.Press(button);
        // Compared as a set, so order is free, but a leftover tomato slice would fail.
        Assert.Equal(noodles.ToHashSet(), play.Served());

        static bool HasSauce(SceneObject piece) =>
            piece.GetAllInChildren<ParticleSystem>().Any(dots => dots.Name == "TomatoSauceDot");
    }
}
