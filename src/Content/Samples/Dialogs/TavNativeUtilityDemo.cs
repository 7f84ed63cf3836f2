/*
 * Fills a card with three labelled input fields and four buttons that open an action sheet, a
 * yes-or-no popup and a picture chooser. AddTo builds the instance and hands its methods to the
 * buttons. The sheet and the popup read the fields at the moment of the click and share
 * cancelText, which the fourth button flips between a text and null. Their answers go back through
 * tell, while a chosen picture goes to the log.
 */
using System.Globalization;
using Saucepan.Content.Ui;
using Saucepan.Engine.Diagnostics;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Ui;
using Tav.Base.Utilities;

namespace Saucepan.Content.Samples;

/// <summary>The action sheet and the yes-or-no dialog, with texts that are typed in.</summary>
internal sealed class TavNativeUtilityDemo(SceneObject card, Action<string> tell)
{
    private const int MostPictures = 99;

    private readonly InputField amount = Field(card, "Amount", 0, "3");
    private readonly InputField title = Field(card, "Title", 1, "Dinner");
    private readonly InputField message = Field(card, "Message", 2, "What shall we cook?");
    private string? cancelText = "Cancel";

    public static void AddTo(SceneObject card, Action<string> tell)
    {
        // Two digits at most keep the typed count within 0 to 99, which bounds the list that
        // ShowActionSheet builds.
        var demo = new TavNativeUtilityDemo(card, tell);
        (demo.amount.DigitsOnly, demo.amount.MaxLength) = (true, 2);
        DialogsSample.AddButtons(
            card,
            ButtonColor.Sky,
            52,
            ("Sheet", demo.ShowActionSheet),
            ("Dialog", demo.ShowPopup),
            ("Picture", PickPicture),
            ("Cancel on", demo.ToggleCancel)
        );
    }

    private static InputField Field(SceneObject card, string name, int row, string text)
    {
        // Rows lie 48 apart: row 0 at -74, row 1 at -122, row 2 at -170. Label and field share
        // this value, so they stay in line.
        var y = -74 - row * 48;
        Controls.Write(card, name, 19, new(new(0, 1), new(34, y), new(84, 44))).Alignment = new(
            0,
            0.5f
        );
        return InputFields.Make(
            card,
            name + "Field",
            new(new(0, 1), new(120, y), new(246, 44)),
            text,
            21
        );
    }

    private static void PickPicture()
    {
        var folder = Environment.GetFolderPath(Environment.SpecialFolder.MyPictures);
        // Sorting comes before Take, so a large folder gives its first 99 paths in order, not
        // whichever 99 the file system lists first. The default options skip hidden and system
        // files and do not enter subfolders.
        string[] paths = Directory.Exists(folder)
            ?
            [
                .. Directory
                    .EnumerateFiles(folder, "*", new EnumerationOptions())
                    .Where(IsPicture)
                    .Order()
                    .Take(MostPictures),
            ]
            : [];
        TavNativeActionSheet.ShowActionSheet(
            "",
            paths.Length == 0 ? "Your picture folder has no pictures." : "",
            "Cancel",
            [.. paths.Select(path => Path.GetFileName(path))],
            index =>
            {
                // The options were made from paths in the same order, so the index fits paths
                // directly. A negative one means that nothing was picked.
                if (index >= 0)
                    Log.Error("Selected image : " + paths[index]);
            }
        );
    }

    private static bool IsPicture(string path) =>
        Path.GetExtension(path).ToLowerInvariant()
            is ".png"
                or ".jpg"
                or ".jpeg"
                or ".gif"
                or ".webp"
                or ".bmp";

    private void ToggleCancel()
    {
        cancelText = cancelText == null ? "Cancel" : null;
        // Find goes by the button's object name, which stays "Cancel on" even while its text reads
        // "Cancel off". The name given in AddTo must match this path.
        card.Find("Buttons/Cancel on")!.GetInChildren<Text>()!.Content =
            cancelText == null ? "Cancel off" : "Cancel on";
    }

    private void ShowActionSheet()
    {
        // An empty field does not parse, so no sheet opens; "0" does, and gives a sheet without
        // options.
        if (!int.TryParse(amount.Value, CultureInfo.InvariantCulture, out var count))
            return;
        string[] actions = [.. Enumerable.Range(0, count).Select(index => $"Option {index}")];
        TavNativeActionSheet.ShowActionSheet(
            title.Value,
            message.Value,
            cancelText,
            actions,
            index => tell(index < 0 ? "User cancelled" : "User selected: " + actions[index])
        );
    }

    private void ShowPopup()
    {
        if (amount.Value != "")
            TavNativePopup.ShowPopup(
                title.Value,
                message.Value,
                "ok",
                cancelText,
                option => tell(option != 0 ? "User Accepted" : "User Cancelled")
            );
    }
}
