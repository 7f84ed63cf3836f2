/*
 * Plays the dialogs sample by itself and checks the action sheet, the dialog, permissions, the
 * update alert and sharing. Most steps go through Tap, which taps a named control and returns the
 * sample's status text, so a check reads what the tap led to. Steps build on the state the earlier
 * ones left, for instance a permission already refused, so their order matters.
 */
using Saucepan.Engine.Pointing;
using Saucepan.Engine.Ui;
using Saucepan.Play.Backend;
using Saucepan.Play.Parents;
using Saucepan.SampleServer;
using Tav.Base;
using Tav.Base.EventAggregator;
using Tav.Base.Utilities;

namespace Saucepan.Play.Popups;

public sealed class DialogsSampleTests
{
    private const string Sample = "Samples/Dialogs";

    [Fact]
    public void Typed_texts_reach_the_sheet_and_the_dialog()
    {
        using var play = new SingleScene(Sample);
        play.Child.Tap("AmountField");
        play.Child.Press(Key.Backspace);
        // Of 1x23 only 12 may count, as the number of rows below shows: the letter and the last
        // digit leave no trace.
        play.Child.Type("1x23");
        play.Child.Tap("TitleField");
        // Home and Delete take off the first letter and W replaces it, so the title ends as
        // Winner.
        play.Child.Press(Key.Home);
        play.Child.Press(Key.Delete);
        play.Child.Type("W");
        Tap(play, "Buttons/Sheet");
        play.Picture("sheet");
        var sheet = play.Find("ActionSheet").Get<TavNativeActionSheetEditorStub>()!;
        Assert.Equal("Winner", sheet.TitleText.Content);
        Assert.Equal(12, sheet.OptionsContainer.SceneObject.Children.Count(row => row.ActiveSelf));
        // Asking for a second sheet while one is open does nothing: its callback would fail the
        // run, and Option2 still answers the first sheet.
        TavNativeActionSheet.ShowActionSheet(
            "",
            "",
            "",
            ["Second"],
            _ => Assert.Fail("One sheet at a time")
        );
        Assert.Equal("User selected: Option 2", Tap(play, "Option2"));
        Tap(play, "Buttons/Sheet");
        Assert.Equal("User cancelled", Tap(play, "Card/Cancel"));

        Tap(play, "Buttons/Dialog");
        Assert.Equal("User Accepted", Tap(play, "Buttons/Yes"));
        Tap(play, "Buttons/Dialog");
        play.Child.Press(Key.Escape);
        Assert.Equal("User Cancelled", Status(play));
    }

    [Fact]
    public void A_permission_is_asked_once_and_can_be_changed_in_the_settings()
    {
        using var play = new SingleScene(Sample);
        Tap(play, "Rationale");
        Assert.Equal("We need the camera to take pictures.", play.WaitForPopup());
        play.Picture("rationale");
        Assert.EndsWith("OnDenied", Tap(play, "Buttons/Left"));
        // Refusing the rationale does not use up the request; refusing the request itself does,
        // and the next ask is then denied with no popup to answer.
        Assert.EndsWith("True", Tap(play, "Can camera"));

        Tap(play, "Ask camera");
        play.Picture("permission-request");
        Assert.EndsWith("CAMERA Result: OnDenied", Tap(play, "Buttons/Left"));
        Assert.EndsWith("False", Tap(play, "Can camera"));
        Assert.EndsWith("OnDenied", Tap(play, "Ask camera"));
        Tap(play, "Ask photos");
        Assert.EndsWith("WRITE_EXTERNAL_STORAGE Result: OnAuthorized", Tap(play, "Buttons/Right"));

        Tap(play, "Redirect");
        Assert.Contains("allow “Camera”", play.WaitForPopup());
        Tap(play, "Buttons/Right");
        Tap(play, "Card/CAMERA");
        play.Picture("permission-settings");
        Tap(play, "Card/Close");
        Assert.EndsWith("True", Tap(play, "Has camera"));
        Assert.EndsWith("False", Tap(play, "Has mic"));
    }

    [Fact]
    public void The_update_alert_leads_through_the_gate_and_a_required_one_ends_the_game()
    {
        using var server = new SampleBackend("update");
        using var play = new SingleScene(Sample, server.GameOptions());
        play.Child.WaitUntil(() => TavUpdater.Instance!.IsAlertPending, "the alert", 60);
        // Unreadable data must leave the pending alert as it was, so its text is still there
        // afterwards.
        Receive("no JSON");
        Assert.Contains("new recipes", Tap(play, "Game alert"));
        Tap(play, "Buttons/Update");
        play.Picture("update");
        play.AnswerPopup();
        play.PassGate();
        Assert.Equal("/store.html", Assert.Single(play.OpenedAddresses).AbsolutePath);
        // Without a store address the update button opens no popup and does not end the game.
        Receive("""{ "core": { "title": "No address" } }""");
        Tap(play, "Buttons/Update");
        Assert.Null(play.Popup());
        Assert.False(play.World.IsQuitRequested);

        Receive("""{ "core": { "isRequired": true, "appStoreUrl": "https://store.invalid" } }""");
        Tap(play, "Buttons/Update");
        play.AnswerPopup();
        play.WaitForGate();
        play.Child.Press(Key.Escape);
        play.Child.WaitUntil(() => play.World.IsQuitRequested, "the end", 2);
        // Still the one address from the first alert: the gate was refused, so the store did not
        // open again.
        Assert.Single(play.OpenedAddresses);

        static void Receive(string block) =>
            TavBaseEventAggregator.GetEvent<OnUpdaterReceiveDataEvent>().Publish(block);
    }

    [Fact]
    public void What_is_shared_lies_in_the_data_folder_and_its_place_on_the_clipboard()
    {
        using var data = new TemporaryFolder();
        using var play = new SingleScene(Sample, new() { DataFolder = data.Path });
        var sharing = TavBaseNativeSharing.Instance;
        sharing.Share("one");
        sharing.Share("two");
        // The absent file adds nothing to the clipboard, so two paths remain.
        sharing.ShareFiles([Path.Combine(data.Path, "missing.txt")]);
        Assert.Equal(["one", "two"], play.CopiedTexts.Select(File.ReadAllText));

        // Sharing a file copies the folder's path, not the file's, and the copy gets its own name,
        // so "one" is there twice.
        sharing.ShareFiles([play.CopiedTexts[0]]);
        Assert.Equal(Path.Combine(data.Path, "shared"), play.CopiedTexts[^1]);
        Assert.Equal(
            ["one", "one", "two"],
            Directory.GetFiles(play.CopiedTexts[^1]).Select(File.ReadAllText).Order()
        );
    }

    private static string Status(PlayedGame play) => play.Find("Status").Get<Text>()!.Content;

    /// <returns>What the sample says afterwards.</returns>
    private static string Tap(PlayedGame play, string name)
    {
        play.Child.Tap(name);
        // The wait gives the tap time to take effect; if it changes nothing, the text of an
        // earlier tap comes back.
        play.Child.Wait(0.4);
        return Status(play);
    }
}
