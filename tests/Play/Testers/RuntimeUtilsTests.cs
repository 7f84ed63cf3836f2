/*
 * Taps through the sample dialogs for saving a photo and launching a program, and reads the
 * outcome from the sample's status text. The photo test goes from the permission to a second photo
 * and then to the failures, each step building on the folder that the one before has left.
 */
using Saucepan.Engine.Ui;
using Tav.Base;
using Tav.MyCenter.RuntimeUtils.PhotoSaving;

namespace Saucepan.Play.Testers;

public sealed class RuntimeUtilsTests
{
    [Fact]
    public void A_photo_is_copied_after_the_permission_and_never_over_another()
    {
        using var data = new TemporaryFolder();
        var pictures = Path.Combine(data.Path, "pictures");
        using var play = new SingleScene(
            "Samples/Dialogs",
            new() { DataFolder = data.Path, PictureFolder = pictures }
        );
        Tap(play, "Save photo");
        // Nothing is written while the question for permission is still open.
        Assert.False(Directory.Exists(pictures));
        Assert.Contains("in your picture folder", Tap(play, "Buttons/Right"));
        play.Picture("saved");
        Tap(play, "Save photo");
        Tap(play, "Ask photos");
        // Both photos get the same time as their name, so the second takes "-2". In ordinal order
        // "-" comes before ".", which puts it first.
        Assert.Equal(
            ["20260615101000-2.png", "20260615101000.png"],
            Directory.GetFiles(pictures).Select(Path.GetFileName).Order(StringComparer.Ordinal)
        );

        var (saver, hasFailed) = (new TavMyCenterUtils_PhotoSaver(), false);
        saver.OnSavedPhotoFailed += () => hasFailed = true;
        saver.TrySavePhoto(Path.Combine(data.Path, "missing.png"));
        play.Tick();
        Assert.True(hasFailed);
        Directory.Delete(pictures, recursive: true);
        // A file in the folder's place makes the saving fail although the permission is there.
        File.WriteAllText(pictures, "");
        Assert.Contains("can't be saved", Tap(play, "Save photo"));

        // The permission is kept with the data, so another data folder brings the question back
        // and it can be refused.
        play.Restart(play.World.Options with { DataFolder = Path.Combine(data.Path, "other") });
        play.Child.Open("Samples/Dialogs");
        play.Child.Wait(1);
        Tap(play, "Save photo");
        Assert.Contains("not allowed", Tap(play, "Buttons/Left"));
    }

    [Fact]
    public void Only_a_program_of_the_table_is_launched()
    {
        using var play = new SingleScene("Samples/Dialogs");
        var table = TavBase.Instance.RuntimeCoreData.myCenterInformationData.launchablePrograms;
        Assert.Empty(table);
        Assert.StartsWith("No program", Tap(play, "Launch app"));
        // Both are small system commands that end by themselves.
        table["sample"] = OperatingSystem.IsWindows() ? "hostname" : "true";
        Assert.EndsWith("has started.", Tap(play, "Launch app"));
        // The entry is taken as a program's name as a whole, so one with an argument matches no
        // program.
        table["sample"] += " --with-an-argument";
        Assert.StartsWith("No program", Tap(play, "Launch app"));
    }

    /// <returns>What the sample says afterwards.</returns>
    private static string Tap(PlayedGame play, string name)
    {
        play.Child.Tap(name);
        play.Child.Wait(0.4);
        return play.Find("Status").Get<Text>()!.Content;
    }
}
