/*
 * Plays the whole game from its title through the gate to the center and the settings. One test
 * follows a parent who fails, passes, changes switches and finds them again after a restart; the
 * other goes in and out three times and watches for objects and memory that pile up. Switches
 * reads the rows as they are shown, and QuietBytes measures a second in which nothing is touched.
 */
using Saucepan.Engine.Objects;
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Sounds;
using Saucepan.Game.Presentation.Viewpoints;
using Tav.Base;
using Tav.GameSettings.Core.UI;

namespace Saucepan.Play.Parents;

/// <summary>From the title through the gate to the settings, in the whole game.</summary>
public sealed class ParentsTests
{
    [Fact]
    public void A_parent_fails_the_gate_passes_it_and_changes_settings_that_last()
    {
        using var folder = new TemporaryFolder();
        using var play = new Playthrough(new() { DataFolder = folder.Path });
        play.Child.WaitFor("ForParents");
        play.Child.Wait(0.2);
        Assert.DoesNotContain(play.World.Picture.Quads, quad => quad.IsDesaturated);
        play.Child.Wait(2);
        play.Picture("title");

        play.OpenGate();
        Assert.NotEqual(TavBaseSFXPlayer.EmptySoundID, TavBaseSFXPlayer.Instance.CurrentSoundID);
        Assert.False(play.CanTouch("TitleScreen/Start"));
        // Four wrong years bring the gate back for another try, which is why each round waits
        // until it takes input again. The fifth makes it go without opening anything.
        for (var tries = 0; tries < 5; tries++)
        {
            play.WaitForGate();
            play.EnterDigits(2020);
        }
        play.Child.WaitUntil(() => play.Gate() == null, "the failed gate to go", 2);
        Assert.False(TavBase.IsOnScreen);

        play.OpenGate();
        // 198 and then 5 make 1985. The year is split so that the picture catches the gate one
        // digit short.
        play.EnterDigits(198);
        play.Picture("gate-year");
        play.EnterDigits(5);
        play.Child.WaitFor("Center", 1);
        Assert.Equal(TavBaseSFXPlayer.EmptySoundID, TavBaseSFXPlayer.Instance.CurrentSoundID);
        play.Picture("center");
        play.Child.Tap("TavGameSettings");
        play.Child.Tap("Rows/Music");
        Assert.Equal(new MixSnapshot(Music: 0, Effects: 1), play.World.Sounds.Snapshot);
        play.Child.Tap("Rows/Vegetarian");
        play.Picture("settings");

        // The data folder stays the same over the restart, so the switches below can only come
        // from what was saved: Music was turned off, Vegetarian on, and Sound was left alone.
        play.Restart();
        play.OpenSettings();
        Assert.Equal([("Sound", true), ("Music", false), ("Vegetarian", true)], Switches(play));
        Assert.Equal(0, play.World.Sounds.Snapshot.Music);

        // Without sound neither keys nor the voice are heard.
        play.Child.Tap("Rows/Sound");
        var heard = new List<string>();
        // Listens only once the sound is off, so the tap on the switch itself is not counted.
        play.World.Sounds.Posted += (name, _, _) => heard.Add(name);
        play.Child.Tap("Settings/Close");
        play.Child.Tap("Center/Close");
        play.OpenGate();
        Assert.Equal(TavBaseSFXPlayer.EmptySoundID, TavBaseSFXPlayer.Instance.CurrentSoundID);
        // A wrong year keeps the gate up. Waiting for it again leaves time for a sound of failure
        // to be posted as well.
        play.EnterDigits(1111);
        play.WaitForGate();
        Assert.Empty(heard);
    }

    /// <summary>
    /// The names "opening" and "quiet" have to match those given to Stretch, as they tie each limit
    /// to its measurement.
    /// </summary>
    [Fact]
    [Figure("parents-open-tick", "opening", Measure.LongestTick, 16)]
    [Figure("parents-quiet-bytes", "quiet", Measure.Bytes, 0)]
    public void Escape_leads_back_one_screen_a_press_and_nothing_piles_up_over_visits_to_the_kitchen()
    {
        using var play = new Playthrough();
        var objects = new List<int>();
        for (var visit = 0; visit < 3; visit++)
        {
            play.Child.WaitFor("ForParents");
            play.Child.Wait(3);
            play.Stretch("opening", play.OpenSettings);
            // Counts the inactive objects too, and does so with the settings open, at the same
            // point of each visit.
            objects.Add(
                play.World.Scenes.Persistent.Roots.Sum(root =>
                    root.GetAllInChildren<Transform>(true).Count
                )
            );
            Assert.Equal(["Sound", "Music", "Vegetarian"], Switches(play).Select(row => row.Name));
            Assert.Equal(0, QuietBytes(play));

            play.Child.Press(Key.Escape);
            Assert.Null(play.Child.TryFind("Settings"));
            Assert.Single(play.Find("Secondary").Children, card => card.Name == "TavGameSettings");
            // Multi-touch is off for as long as the center is up, and comes back with the title.
            Assert.False(play.World.Pointer.MultiTouchEnabled);
            Assert.Equal(0, QuietBytes(play));

            play.Child.Press(Key.Escape);
            Assert.Null(play.Child.TryFind("Center"));
            Assert.False(play.World.IsQuitRequested);
            Assert.True(play.World.Pointer.MultiTouchEnabled);

            play.Child.Tap("TitleScreen/Start");
            play.WaitAt(CameraTargetTag.Table);
            Assert.Null(play.Child.TryFind("ForParents"));
            play.Child.TapOnceThere("Exit");
            play.Child.Tap("Exit");
        }
        // The first visit may still create objects that are meant to stay, so growth is judged
        // from the second visit to the third.
        Assert.Equal(objects[1], objects[2]);
    }

    private static long QuietBytes(PlayedGame play)
    {
        // Lets a second pass first, so that what the last screen change allocates is not counted.
        play.Child.Wait(1);
        return play.Stretch("quiet", () => play.Child.Wait(1)).Bytes;
    }

    /// <summary>
    /// Takes the state from the colour of the row's "on" text, so it checks what the parent sees
    /// and not what is stored.
    /// </summary>
    private static IEnumerable<(string Name, bool IsOn)> Switches(PlayedGame play) =>
        play.Find("Rows")
            .GetAllInChildren<TavGameSettingsToggleButton>()
            .Select(row =>
                (
                    row.Name,
                    row.OnText.Color == TavGameSettingToggleButtonColorHelper.ToggledTextColor
                )
            );
}
