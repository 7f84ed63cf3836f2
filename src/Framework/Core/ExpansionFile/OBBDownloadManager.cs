using System.Collections;
using System.Text.Json;
using Saucepan.Engine.Objects;
using Tav.Base;

namespace Tav.Starter2.Core;

/// <summary>Drives the loader scene: once the game's large data file is there, the next scene takes its place.</summary>
public sealed class OBBDownloadManager : Behaviour
{
    /// <summary>A JSON object with packageName and bundleVersionNumber.</summary>
    [Persistent]
    public string settings { get; set; } = "";

    [Persistent]
    public GoogleOBBHandler googleOBBDownloadHandler { get; set; } = null!;

    protected override void OnStart()
    {
        if (!Phone.IsAndroid)
        {
            Complete();
            return;
        }
        TavLogger.Log(GoogleOBBHandler.LogTag, "OBBDownloader scene is fired up.");
        googleOBBDownloadHandler.OnDownloadComplete += Complete;
        var package = JsonSerializer.Deserialize<Package>(settings)!;
        googleOBBDownloadHandler.Initialize(package.packageName, package.bundleVersionNumber);
    }

    private void Complete()
    {
        googleOBBDownloadHandler.OnDownloadComplete -= Complete;
        StartRoutine(ReplaceScene(SceneObject.Scene!.Path));
    }

    // This scene stays until the next one is there, so that no picture is empty.
    private IEnumerator ReplaceScene(string own)
    {
        var next = World.Scenes.After(own);
        World.Scenes.Load(next);
        while (World.Scenes.Find(next) == null)
            yield return null;
        World.Scenes.Unload(own);
    }

    private sealed record Package(string packageName, int bundleVersionNumber);
}
