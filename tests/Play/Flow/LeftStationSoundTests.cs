/*
 * Listens to which loops go on and which sounds were ever posted while stations and recipes are
 * left. Both tests first make sure that a sound is there and then that it has gone, since silence
 * alone would prove nothing. HeardSounds is attached before the game is entered, so it also knows
 * what was heard on the way.
 */
using Saucepan.Game.Flow.Stages;
using Saucepan.Game.Presentation.Viewpoints;
using Saucepan.Play.Heat;
using Saucepan.Play.Inventory;
using Saucepan.Play.Kitchen;
using Saucepan.Play.Recipes;
using static Saucepan.Game.Presentation.Viewpoints.CameraTargetTag;

namespace Saucepan.Play.Flow;

public sealed class LeftStationSoundTests
{
    [Fact]
    public void Only_the_music_goes_on_when_a_running_station_is_left()
    {
        using var play = new Playthrough();
        var sounds = new HeardSounds(play, "");
        play.GoToKitchen();
        (CameraTargetTag Station, Action SwitchOn, string Loop)[] visits =
        [
            (Stove, () => play.TurnKnobTo(3), "stove/burning"),
            (Oven, () => play.PressOvenButton(), "oven/level"),
            (Barbecue, () => play.TapLever(2), "grill/ingredientsGrill/Grill"),
            (Blender, () => play.StartMotor(1), "blender/motor/1"),
        ];
        // Each station gets a tomato, is switched on and must be heard before it is left. Back at
        // the overview the music has to be the one remaining loop, so a sound kept by an earlier
        // station would show too.
        foreach (var (station, switchOn, loop) in visits)
        {
            play.FillTray(1, "Tomato");
            play.GoTo(station);
            play.Child.Wait(1.5);
            play.TapTray(1);
            play.Child.Wait(1);
            switchOn();
            play.Child.WaitUntil(() => sounds.Loops.Contains(loop), loop);
            play.GoTo(Overview);
            play.Child.Wait(1.5);
            Assert.Equal(["music/cooking"], sounds.Loops);
        }
        // Proves that the lid is heard at the blender itself, the counterpart to its absence at
        // the island in the other test.
        Assert.Contains("blender/lid/open", sounds.All);
    }

    [Fact]
    public void A_recipe_that_is_given_up_takes_its_sounds_along_and_the_blender_is_not_heard_at_the_island()
    {
        using var play = new Playthrough();
        var sounds = new HeardSounds(play, "");
        play.ComeIn();
        play.Order("Pasta");
        play.WaitAt(Stove);
        Assert.Contains("stoveAudio", sounds.Loops);
        play.Press("Back");
        play.Child.WaitUntil(() => sounds.Loops.Contains("music/idle"), "the dining room's music");
        // Compares the full list, so the stove's loop and the cooking music must both have ended.
        Assert.Equal(["music/idle"], sounds.Loops);

        play.OrderAndSkipTo("Salad", Step.Step3);
        play.FillTray(1, "Tomato");
        play.TapTray(1);
        // The board's sound shows that the tap on the tray took effect; without it the missing lid
        // would mean little.
        Assert.Contains("preparationBoard/apply/Inventory", sounds.All);
        Assert.DoesNotContain("blender/lid/open", sounds.All);
    }
}
