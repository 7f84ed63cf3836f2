/*
 * Backs two buttons of the dialogs screen and reports through the given action. SavePhoto draws
 * the icon, writes it as a PNG to the data folder and passes that path to the photo saver;
 * LaunchApp starts a program by its key. Results arrive through events, after the calls.
 */
using Saucepan.Content.Ui;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;
using SkiaSharp;
using Tav.MyCenter.RuntimeUtils.AppLauncher;
using Tav.MyCenter.RuntimeUtils.PhotoSaving;

namespace Saucepan.Content.Samples;

/// <summary>Saves the game's icon as a photo, and launches the program that the configuration names for "sample".</summary>
internal sealed class RuntimeUtilsDemo(Action<string> tell)
{
    /// <summary>
    /// Used for both drawing and copying, which must agree: 256 * 256 pixels of 4 bytes are 262144
    /// bytes.
    /// </summary>
    private const int PhotoPixels = 256;

    // Made at the first tap, when the permission module is there.
    private TavMyCenterUtils_PhotoSaver? saver;

    public void SavePhoto()
    {
        if (World.Current.Options.DataFolder is not { } data)
        {
            tell("There is no data folder.");
            return;
        }
        var pixels = Drawings.Get("app-icon").At(PhotoPixels, PhotoPixels, 1).Pixels;
        using var image = SKImage.FromPixelCopy(
            new(PhotoPixels, PhotoPixels, SKColorType.Rgba8888),
            pixels
        );
        // Encodes as PNG by default, which the file's extension relies on.
        using var png = image.Encode();
        var path = Path.Combine(data, "sample-photo.png");
        // The file must be complete before the saver gets its path. A later tap writes to the same
        // path.
        SafeFile.Write(path, png.ToArray());
        (saver ??= MakeSaver()).TrySavePhoto(path);
    }

    public void LaunchApp()
    {
        // A new launcher for each tap, so its handlers don't pile up and each result is told once.
        var launcher = new TavMyCenterUtils_AppLauncher();
        launcher.OnLaunchAppSuccess += () => tell("The program has started.");
        launcher.OnLaunchAppFailed += () => tell("No program starts for \"sample\".");
        launcher.LaunchApp("sample");
    }

    /// <summary>
    /// Attaches the handlers once for the saver that SavePhoto keeps; attaching them at each tap
    /// would repeat the messages.
    /// </summary>
    private TavMyCenterUtils_PhotoSaver MakeSaver()
    {
        var made = new TavMyCenterUtils_PhotoSaver();
        made.OnDenied += () => tell("Saving photos is not allowed.");
        made.OnSavedPhotoSucceed += () => tell("The photo is in your picture folder.");
        made.OnSavedPhotoFailed += () => tell("The photo can't be saved.");
        return made;
    }
}
