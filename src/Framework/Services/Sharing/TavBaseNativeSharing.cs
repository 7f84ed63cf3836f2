using System.Globalization;
using Saucepan.Engine.Objects;
using Saucepan.Engine.Storage;
using Saucepan.Engine.Ticks;

namespace Tav.Base.Utilities;

/// <summary>Puts what is shared into the data folder's "shared", and its place on the clipboard.</summary>
public sealed class TavBaseNativeSharing : Behaviour
{
    private const string Tag = nameof(TavBaseNativeSharing);

    private static readonly PerWorld<TavBaseNativeSharing> instance = new(
        PersistentObject.With<TavBaseNativeSharing>
    );

    public static TavBaseNativeSharing Instance => instance.Value;

    public void Share(string data) =>
        ShareBy(folder =>
        {
            var time = World
                .Options.Calendar()
                .ToString("yyyy-MM-dd-HHmmss", CultureInfo.InvariantCulture);
            var path = SafeFile.FreePath(folder, $"text-{time}.txt");
            SafeFile.Write(path, data);
            return path;
        });

    public void ShareFiles(string[] filePaths) =>
        ShareBy(folder =>
        {
            foreach (var path in filePaths)
                File.Copy(path, SafeFile.FreePath(folder, Path.GetFileName(path)));
            return folder;
        });

    private static void OnSharingComplete(string msg) =>
        TavLogger.Log(Tag, "Sharing Complete " + msg);

    private static void OnSharingFailed(string msg) => TavLogger.Log(Tag, "Sharing Failed " + msg);

    /// <param name="save">Gets the folder, and answers the place to tell.</param>
    private void ShareBy(Func<string, string> save)
    {
        if (World.Options.DataFolder is not { } data)
        {
            OnSharingFailed("There is no data folder.");
            return;
        }
        try
        {
            var place = save(Directory.CreateDirectory(Path.Combine(data, "shared")).FullName);
            World.CopyToClipboard(place);
            OnSharingComplete(place);
        }
        catch (Exception fault) when (SafeFile.IsFileFault(fault) || fault is ArgumentException)
        {
            OnSharingFailed(fault.Message);
        }
    }
}
