/*
 * Plays the loader scene that comes before the game and lets the starter scene in only when the
 * expansion file can be read. On a desktop it passes straight on. On a phone a FakePhone stands in
 * for the system and notes what it is asked for, while Do plays the user and the phone's answers
 * one word at a time. The test adds the ending to the same notes, so one string tells the whole
 * course in its order.
 */
using Saucepan.Content;
using Saucepan.Engine.Ticks;
using Saucepan.Framework.Tests;
using Saucepan.Game;
using Tav.Base;
using Tav.Starter2.Core;

namespace Saucepan.Play.Toolbox;

public sealed class ExpansionLoaderTests
{
    [Fact]
    public void On_a_desktop_the_loader_leads_on_to_the_film_and_the_title()
    {
        using var play = new LoaderPlay(null);
        play.Tick(4);
        Assert.Equal(["TavStarter"], play.World.Scenes.Loaded.Select(scene => scene.Path));
        play.Child.TapOnceThere("TitleScreen/Start");
    }

    /// <param name="steps">What the user does, one thing after another.</param>
    /// <param name="expected">What the phone was asked for, and where it all ends.</param>
    [Theory]
    [InlineData("granted file", "", "starter")]
    [InlineData("file", "grant", "request starter")]
    [InlineData("file", "deny Yes grant", "request request starter")]
    [InlineData("file", "deny No", "request quit")]
    [InlineData("file", "refuse Yes allow return", "request settings starter")]
    [InlineData("refused file", "Yes return Yes allow return", "settings settings starter")]
    [InlineData("refused file", "No", "quit")]
    [InlineData("granted", "return", "fetch fetch")]
    [InlineData("granted", "download return", "fetch starter")]
    public void On_a_phone_it_waits_for_the_permission_and_the_file(
        string start,
        string steps,
        string expected
    )
    {
        // The words of "start" set the state. Without "granted" the permission is missing, with
        // "refused" it can't even be asked for, and without "file" there is something to fetch.
        var phone = new FakePhone
        {
            HasPermission = start.Contains("granted"),
            CanRequestPermission = !start.Contains("refused"),
            HasFile = start.Contains("file"),
        };
        using var play = new LoaderPlay(phone);
        play.Tick(2);
        Assert.Equal(("com.moku.saucepan", 1), phone.Package);
        foreach (var step in steps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // As long as steps are left, the game must not have begun.
            Assert.Null(play.World.Scenes.Find("TavStarter"));
            Do(step, play, phone);
            play.Child.Wait(0.4);
        }
        play.Tick(3);

        if (play.World.IsQuitRequested)
            phone.Calls.Add("quit");
        if (play.World.Scenes.Loaded is [{ Path: "TavStarter" }])
            phone.Calls.Add("starter");
        Assert.Equal(expected, string.Join(' ', phone.Calls));
        Assert.Null(play.Child.TryFind("Dialog"));
        if (phone.HasFile)
            Assert.Equal(
                "jar:file://obb/main.obb!/a.txt",
                GoogleOBBHandler.GetFilePathInOBB("a.txt")
            );
    }

    private static void Do(string step, LoaderPlay play, FakePhone phone)
    {
        switch (step)
        {
            case "grant" or "deny" or "refuse":
                // A refusal is for good: the system's question can't be shown again, so the next
                // Yes leads to the settings instead.
                phone.CanRequestPermission = step != "refuse";
                phone.Answer(isGranted: step == "grant");
                break;
            case "allow":
                // The loader isn't told of this. It notices only at the next "return", and the
                // same goes for "download".
                phone.HasPermission = true;
                break;
            case "download":
                phone.HasFile = true;
                break;
            case "return":
                // Coming back from the settings reaches the game as a pause and its end. The
                // loader then looks again: without the permission it asks once more, without the
                // file it fetches once more.
                play.World.Pause(true);
                play.World.Pause(false);
                break;
            default:
                // What is left are the names of the dialog's buttons, Yes and No.
                play.Child.TapOnceThere($"Buttons/{step}", 1);
                break;
        }
    }

    private sealed class LoaderPlay(FakePhone? phone)
        : PlayedGame(null, world => Begin(world, phone))
    {
        private static void Begin(World world, FakePhone? phone)
        {
            // The phone has to be in place before the loader's scene looks for one. With null it
            // stays away, and the loader behaves as on a desktop.
            phone?.Install();
            GameStart.Prepare(world, AllContent.Register);
            TavBase.ComeUpWithFirstScene();
            world.Scenes.Load("OBBloader");
        }
    }
}
