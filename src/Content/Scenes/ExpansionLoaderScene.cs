using Saucepan.Content.Ui;
using Saucepan.Engine.Scenes;
using Saucepan.Engine.Ui;
using Tav.Starter2.Core;

namespace Saucepan.Content.Scenes;

/// <summary>Comes before the starter in a build whose data a phone's store downloads. On a desktop it leads on at once.</summary>
internal static class ExpansionLoaderScene
{
    public static readonly SceneDefinition Definition = new("OBBloader", Build);

    private static void Build(Scene scene)
    {
        FrameworkScreens.Backdrop(
            scene.Add(FrameworkScreens.Canvas("LoaderWall", ScreenLayer.Loading))
        );
        var loader = scene.Add("Loader");
        loader.Add(
            new OBBDownloadManager
            {
                settings = """{ "packageName": "com.moku.saucepan", "bundleVersionNumber": 1 }""",
                googleOBBDownloadHandler = loader.Add<GoogleOBBHandler>(),
            }
        );
    }
}
